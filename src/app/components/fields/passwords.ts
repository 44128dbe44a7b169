import type { Complaint } from './complaints';

/** What is wrong with a new password and its repetition; undefined when they will do. */
export function passwordComplaint(password1: string, password2: string): Complaint | undefined {
  const [first, second] = ['password1', 'password2'] as const;
  if (!password1) return { field: first, text: 'ucenter.label.setNewPsd_placeholder_password_setting' };
  if (password1.length < 8 || password1.length > 20)
    return { field: first, text: 'ucenter.label.setNewPsd_placeholder_password_more8' };
  if (!password2) return { field: second, text: 'ucenter.label.setNewPsd_placeholder_password_setting_again' };
  return password1 === password2 ? undefined : { field: second, text: 'ucenter.label.setNewPsd_passwords_different' };
}
