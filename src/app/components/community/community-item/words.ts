import type { Post } from '../../../service/posts/post.service';

/** A badge or a name before a title or a text. */
export interface Mark {
  /** Key of its translation. */
  label?: string;
  /** What follows as it is, such as a number of coins. */
  text?: string;
  look: 'tag' | 'tag blue' | 'tag red' | 'tag gold' | 'accent' | 'ink-050';
}

const picked: Mark = { label: 'community.text.picked', look: 'tag' };
const column: Mark = { label: 'community.text.column', look: 'tag blue' };

const hasTitle = ({ title }: Post): boolean => !!title && title !== '0';
/** These kinds are written as HTML and may have a title line. */
export const isArticle = ({ type }: Post): boolean => type === '2' || type === '6';
export const isTitled = (post: Post): boolean => isArticle(post) && hasTitle(post);

const reviews = {
  waiting: { label: 'community.text.checking', look: 'tag blue' },
  refused: { label: 'community.text.notApproved', look: 'tag red' },
} as const satisfies Record<string, Mark>;

/** For their author, who alone sees them. */
export const reviewNotes = {
  waiting: 'community.text.inReviewNote',
  refused: 'community.text.notApprovedNote',
} as const;

const kindsOf = ({ category, type, review }: Post): Mark[] => [
  ...(review ? [reviews[review]] : []),
  ...(category === '1' ? [picked] : []),
  ...(type === '2' ? [column] : []),
];

export const marksOfTitle = (post: Post, withPrice = true): Mark[] => [
  ...kindsOf(post),
  ...(withPrice && Number(post.payvalue) > 0 ? [{ text: post.payvalue, look: 'tag gold' } as const] : []),
];

export const marksOfText = (post: Post): Mark[] => [
  ...(hasTitle(post) ? [] : kindsOf(post)),
  ...(post.type === '4'
    ? [{ label: 'community.text.bounty', text: post.rewardtotal ?? '', look: 'tag gold' } as const]
    : []),
  ...post.at.map(({ nickname }): Mark => ({ text: `@${nickname}`, look: 'accent' })),
  // Without a word of its text the card says why.
  ...(Number(post.payvalue) > 0 && post.is_buy === '0' && !post.content
    ? [{ label: 'community.text.previewRefused', look: 'ink-050' } as const]
    : []),
];

const beginning = 300;

/** What the folded card shows: the text itself, or the first words of an article without its markup. */
export function beginningOf(post: Post): string {
  if (!isArticle(post)) return post.content.trim();
  const words = post.content
    .slice(0, beginning * 10)
    .replace(/<(style|script)[^]*?<\/\1>|<[^<>]*>|<[^<>]*$/gi, ' ')
    .replace(/(&nbsp;|\s)+/g, ' ')
    .trim();
  return words.length > beginning ? `${words.slice(0, beginning).replace(/&\w*$/, '')}…` : words;
}

/** Full-width characters on a line, between those of a usual and of a wide phone. */
const usualLine = 25;
const foldedLines = 3;

/** Whether folding hides anything: a short rest is shown, not kept behind a button. */
export function needsFolding(text: string, most = foldedLines, lineLength = usualLine): boolean {
  const linesOf = (line: string) => Math.max(1, Math.ceil(widthOf(line) / lineLength));
  return text.split('\n').reduce((lines, line) => lines + linesOf(line), 0) > most;
}

const widthOf = (line: string) => line.length - 0.5 * (line.match(/[\u0020-\u024f]/g)?.length ?? 0);
