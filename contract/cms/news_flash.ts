import { id, operation } from '../define.ts';

export interface FlashNewsDetail {
  /** The long text of a flash as HTML; "" when there is only the short one. */
  CONTENT: string;
}

export const newsFlash = {
  'cms/news_flash/news_flash_details': operation<FlashNewsDetail>()({ new_id: id }),
};
