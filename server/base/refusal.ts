export type Language = 'zh_CN' | 'zh_TW' | 'en_US';
export type Message = [zh_CN: string, zh_TW: string, en_US: string];

/** A text in the language of whoever asks. */
export const textIn = (language: Language, texts: Message): string =>
  texts[['zh_CN', 'zh_TW', 'en_US'].indexOf(language)] ?? texts[0];

/**
 * A request that the server understands and turns down. The message reaches the user in the request's language; `data`
 * says how things stand, where the phone may know less.
 */
export class Refusal extends Error {
  readonly errcode: string;
  readonly texts: Message;
  readonly data: unknown;

  constructor(texts: Message, errcode = '01', data: unknown = null) {
    super(texts[0]);
    this.errcode = errcode;
    this.texts = texts;
    this.data = data;
  }

  in(language: Language): string {
    return textIn(language, this.texts);
  }
}

export const expiredLogin = () =>
  new Refusal(
    ['登录已过期，请重新登录', '登入已過期，請重新登入', 'Your login has expired, please log in again'],
    '00098',
  );

export const tooFast = () => new Refusal(['操作太快了，请稍等一下', '操作太快了，請稍等一下', 'One moment, please']);

/**
 * A request that comes again, after its first try went through on other terms. The code tells the phone that the first
 * one is settled: what the user sends next is something new.
 */
export const alreadyDone = (
  texts: Message = [
    '上一次提交其实已经成功了。请先查看，再决定是否重试',
    '上一次提交其實已經成功了。請先查看，再決定是否重試',
    'Your last try went through after all. Check it before you try again',
  ],
) => new Refusal(texts, '03');
