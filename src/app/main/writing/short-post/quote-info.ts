import type { QuoteModule } from '../../../../../contract/community/article';

/** What a short post quotes; all members are "" without a quote. */
export interface QuoteInfo {
  quote_module: QuoteModule | '';
  quote_target_id: string;
  title: string;
  image: string;
  /** Of the circle in which it stands, and which the post then shares. */
  groupId: string;
}

export const noQuote: QuoteInfo = { quote_module: '', quote_target_id: '', title: '', image: '', groupId: '' };

/** A picture of our storage in a smaller size. */
export const thumbnail = (address: string, side: 150 | 210): string =>
  address.includes('svg')
    ? address
    : `${address}?x-oss-process=image/resize,limit_0,m_fill,w_${side},h_${side}/quality,q_100`;
