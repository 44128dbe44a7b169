const accepts = (pattern: RegExp) => (text: string) => pattern.test(text);

export const isChinaMobile = accepts(/^(\+86|0086)?1[3-9]\d{9}$/);
export const isHongKongMobile = accepts(/^(5[1-69]\d{6}|6\d{7}|9[0-8]\d{6})$/);
/** Deliberately loose and, for short names, deliberately strict: the server has the last word. */
export const isEmail = accepts(/^\w[^\s@]+\w@[A-Za-z0-9][^\s@]{3,}[A-Za-z0-9]$/);
export const isDigits = accepts(/^\d+$/);
