import { operation, optionalText, text } from '../define.ts';

export interface LoginSession {
  token: string;
  /** With it the main socket joins as this user. */
  secret_key: string;
  token_info: TokenInfo;
}

export interface TokenInfo {
  uid: string;
  /** Unix seconds. */
  issued_at: number;
  expires_at: number;
}

export interface InstitutionSession {
  token: string;
  secret_key: string;
}

export const login = {
  'members/login/do_login': operation<LoginSession>()({
    login_type: text,
    area_code: optionalText,
    phone_number: optionalText,
    username: optionalText,
    password: text,
  }),
  'members/login/logout': operation<null>()({}),
  'members/login/login_institution': operation<InstitutionSession>()({
    region_code: optionalText,
    phone_number: optionalText,
    institution_app_id: optionalText,
    institution_user_id: optionalText,
    timestamp: optionalText,
    institution_sign: optionalText,
  }),
};
