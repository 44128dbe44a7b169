/** The dialogs of live rooms, by the names under which a browser finds them below "live-stream". Loaded when opened. */
export const liveDialogs = {
  'teacher-advise': () =>
    import('../../modal/teacher-advise/teacher-advise.page').then((file) => file.TeacherAdvisePage),
  'teacher-info': () => import('../../modal/teacher-info/teacher-info.page').then((file) => file.TeacherInfoPage),
  'live-setting': () => import('../../modal/live-setting/live-setting.page').then((file) => file.LiveSettingPage),
  'gift-modal': () => import('../../modal/gift-modal/gift-modal.page').then((file) => file.GiftModalPage),
  'info-modal': () => import('../../modal/info-modal/info-modal.page').then((file) => file.InfoModalPage),
  'online-user-modal': () =>
    import('../../modal/online-user-modal/online-user-modal.page').then((file) => file.OnlineUserModalPage),
  'ranking-modal': () => import('../../modal/ranking-modal/ranking-modal.page').then((file) => file.RankingModalPage),
  'buy-modal': () => import('../../modal/buy-modal/buy-modal.page').then((file) => file.BuyModalPage),
  'live-preview-img': () =>
    import('../../modal/live-preview-img/live-preview-img.page').then((file) => file.LivePreviewImgPage),
  'submit-live-chat': () =>
    import('../../modal/submit-live-chat/submit-live-chat.page').then((file) => file.SubmitLiveChatPage),
};

export type LiveDialog = keyof typeof liveDialogs;
