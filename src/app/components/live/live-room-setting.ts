/** What a viewer has chosen to see of a live room. */
export interface LiveRoomSetting {
  /** The course's title with the ways to the rankings. */
  showTopBar: boolean;
  hideVideo: boolean;
  /** Banners for gifts and for those who come in. */
  giftAnimate: boolean;
  onlineNotice: boolean;
  /** Notices of messages to the viewer. */
  atMe: boolean;
  /** The choice whose messages are shown. */
  chatFilter: boolean;
}
