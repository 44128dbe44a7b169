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

/** What a slider captcha proved; the native app has none. */
const captchaProof = { nc_token: optionalText, sig: optionalText, csessionid: optionalText };
const phone = { area_code: text, phone_number: text };
/** "register" or "forget_password"; callers put it behind the route. */
const purpose = { send_for: optionalText };
const institutionParams = {
  region_code: optionalText,
  phone_number: optionalText,
  institution_app_id: optionalText,
  institution_user_id: optionalText,
  timestamp: optionalText,
  institution_sign: optionalText,
};

export const login = {
  'members/login/do_login': operation<LoginSession>()({
    login_type: text,
    area_code: optionalText,
    phone_number: optionalText,
    username: optionalText,
    password: text,
    ...captchaProof,
  }),
  'members/login/logout': operation<null>()({}),
  'members/login/register': operation<LoginSession>()({
    ...phone,
    verification_code: text,
    password1: text,
    password2: text,
    /** "1": the user has accepted the terms. */
    agree: text,
    /** Of whoever has invited him. */
    invitation_code: optionalText,
  }),
  'members/login/sms_verification_code': operation<null>()({
    ...purpose,
    ...phone,
    type: optionalText,
    ...captchaProof,
  }),
  /** Whoever knows the code may set the password of this phone, once and within ten minutes. */
  'members/login/check_verification_code': operation<null>()({ ...purpose, ...phone, verification_code: text }),
  'members/login/do_forget_password': operation<null>()({ ...phone, password1: text, password2: text }),
  'members/login/login_institution': operation<InstitutionSession>()(institutionParams),
  'members/login/send_bind_sms': operation<null>()(institutionParams),
  'members/login/bind_institution': operation<InstitutionSession>()({ ...institutionParams, sms_code: text }),
};
