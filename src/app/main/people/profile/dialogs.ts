/** The dialogs of the profile, each a file of its own. */
export const dialogs = {
  avatar: () => import('../../../modal/edit-avatar/edit-avatar.page').then((file) => file.EditAvatarPage),
  avatarFrame: () =>
    import('../../../modal/edit-avatar-frame/edit-avatar-frame.page').then((file) => file.EditAvatarFramePage),
  username: () => import('../../../modal/edit-username/edit-username.page').then((file) => file.EditUsernamePage),
  nickname: () => import('../../../modal/edit-nickname/edit-nickname.page').then((file) => file.EditNicknamePage),
  country: () => import('../../../modal/edit-country/edit-country.page').then((file) => file.EditCountryPage),
  background: () =>
    import('../../../modal/edit-background/edit-background.page').then((file) => file.EditBackgroundPage),
  mood: () => import('../../../modal/edit-mood/edit-mood.page').then((file) => file.EditMoodPage),
};
