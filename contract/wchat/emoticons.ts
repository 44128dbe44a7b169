import { id, operation, text } from '../define.ts';

/** A sticker of the viewer's own. */
export interface OwnEmoticon {
  id: string;
  url: string;
}

export const emoticons = {
  'wchat/emoticons/get_my_emoticons': operation<OwnEmoticon[]>()({}),
  /** `url` as the upload has given it. */
  'wchat/emoticons/add_emoticon': operation<OwnEmoticon>()({ url: text }),
  /** Moves it to the first place. */
  'wchat/emoticons/top_emoticon': operation<null>()({ id }),
  'wchat/emoticons/del_emoticon': operation<null>()({ id }),
};
