/** The key of what is wrong with a new password and its repetition; "" when it will do. */
export function passwordComplaint(password1: string, password2: string): string {
  if (!password1) return 'ucenter.label.setNewPsd_placeholder_password_setting';
  if (password1.length < 8 || password1.length > 20) return 'ucenter.label.setNewPsd_placeholder_password_more8';
  if (!password2) return 'ucenter.label.setNewPsd_placeholder_password_setting_again';
  return password1 === password2 ? '' : 'ucenter.label.setNewPsd_passwords_different';
}
