/** The dialogs of live rooms, by the names under which a browser finds them below "live-stream". Loaded when opened. */
export const liveDialogs = {
  'teacher-advise': () =>
    import('../../modal/teacher-advise/teacher-advise.page').then((file) => file.TeacherAdvisePage),
  'teacher-info': () => import('../../modal/teacher-info/teacher-info.page').then((file) => file.TeacherInfoPage),
  'live-setting': () => import('../../modal/live-setting/live-setting.page').then((file) => file.LiveSettingPage),
  'gift-modal': () => import('../../modal/gift-modal/gift-modal.page').then((file) => file.GiftModalPage),
  'live-chat-modal': () =>
    import('../../modal/live-chat-modal/live-chat-modal.page').then((file) => file.LiveChatModalPage),
  'info-modal': () => import('../../modal/info-modal/info-modal.page').then((file) => file.InfoModalPage),
  'online-user-modal': () =>
    import('../../modal/online-user-modal/online-user-modal.page').then((file) => file.OnlineUserModalPage),
  'ranking-modal': () => import('../../modal/ranking-modal/ranking-modal.page').then((file) => file.RankingModalPage),
  'live-support-modal': () =>
    import('../../modal/live-support-modal/live-support-modal.page').then((file) => file.LiveSupportModalPage),
  'agree-rtc-modal': () =>
    import('../../modal/agree-rtc-modal/agree-rtc-modal.page').then((file) => file.AgreeRtcModalPage),
  'applied-rtc-modal': () =>
    import('../../modal/applied-rtc-modal/applied-rtc-modal.page').then((file) => file.AppliedRtcModalPage),
  'close-rtc-modal': () =>
    import('../../modal/close-rtc-modal/close-rtc-modal.page').then((file) => file.CloseRtcModalPage),
  'buy-modal': () => import('../../modal/buy-modal/buy-modal.page').then((file) => file.BuyModalPage),
  'live-preview-img': () =>
    import('../../modal/live-preview-img/live-preview-img.page').then((file) => file.LivePreviewImgPage),
  'submit-live-chat': () =>
    import('../../modal/submit-live-chat/submit-live-chat.page').then((file) => file.SubmitLiveChatPage),
  'live-notice-modal': () =>
    import('../../modal/live-notice-modal/live-notice-modal.page').then((file) => file.LiveNoticeModalPage),
};

/**
 * The union of the keys above, so a new entry widens it without a second list to keep, and a
 * misspelt name in typed code fails to compile. Such a name leads to a function, not to a page:
 * only calling it starts the import, and its promise yields the component class. A caller
 * therefore awaits it before the modal is opened, as `userCard` does with
 * `liveDialogs['teacher-info']()`. If the import fails, that promise rejects and the modal isn't
 * opened. The page's class name appears in the entry alone, so renaming the class touches just
 * that entry, while renaming a key touches whoever asks for it.
 */
export type LiveDialog = keyof typeof liveDialogs;
