/*
 * Makes the short text and picture by which a message refers to a post. It builds on recordsOf, so
 * a locked post is summed up from its free beginning and nothing more.
 */
import type { ArticleQuote, CommunityArticle } from '../../../contract/community/article.ts';
import type { Call } from '../../base/call.ts';
import { listedRows } from '../../base/post-row.ts';
import { textIn } from '../../base/refusal.ts';
import { beginning, escaped, plainText } from '../../base/texts.ts';
import { recordsOf } from './records.ts';

interface PostSummary {
  /** Escaped. */
  text: string;
  /** "0" is none. */
  image: string;
  quote?: ArticleQuote;
}

const longest = 120;

/** What a message tells of each post: nothing that its reader doesn't find in the post itself. */
export function summariesOf(call: Call, ids: readonly (number | null)[]): (id: number | null) => PostSummary {
  const wanted = [...new Set(ids)].filter((id) => id !== null);
  // Ids that listedRows doesn't return get no record, and the function below answers them with the
  // notice that the post is gone.
  const records = new Map(recordsOf(call, listedRows(call, wanted)).map((record) => [Number(record.id), record]));
  const gone = textIn(call.language, ['内容已不可见', '內容已不可見', 'This post is no longer available']);
  return (id) => {
    if (id === null) return { text: '', image: '0' };
    const record = records.get(id);
    return record ? summaryOf(record) : { text: gone, image: '0' };
  };
}

function summaryOf(post: CommunityArticle): PostSummary {
  const named = post.at.map(({ nickname }) => `@${nickname}`).join(' ');
  // Also what isn't HTML arrives escaped.
  const text = post.title === '0' ? `${named} ${plainText('2', post.content)}`.trim() : post.title;
  // White space is joined before the cut, so that blank lines don't use up the 120, and escaping
  // comes last, so that no entity is cut in two.
  return {
    text: escaped(beginning(text.replace(/\s+/g, ' '), longest)),
    image: post.images[0] ?? '0',
    ...(post.quote && { quote: post.quote }),
  };
}
