import { day, hour } from '../../base/durations.ts';
import { type SceneKind, sceneAddress, type SceneShape } from '../../files/addresses.ts';

/**
 * Posts are written as plain text, parted by lines of three dashes:
 *
 *     nickname | 12m | group=… pics=chart:3,desk:8:tall | title
 *     The text, on as many lines as it needs.
 *     ? question | 3d            a vote, and when it ends
 *     * option 40                and how many chose it
 *     + nickname: a comment
 *     ++ nickname: a reply to the comment, or with "++> nickname: " to the reply before
 */
interface WrittenComment {
  nickname: string;
  content: string;
  replies: { nickname: string; content: string; answersReply: boolean }[];
}

export interface WrittenPost {
  nickname: string;
  /** Seconds since it was published; below 0 it is scheduled. */
  age: number;
  title: string;
  content: string;
  vote?: { title: string; /** Seconds until it ends. */ end: number; options: { content: string; votes: number }[] };
  comments: WrittenComment[];
  /** A detail such as `pay=9`, or undefined. */
  detail: (name: string) => string | undefined;
}

const units: Record<string, number> = { m: 60, h: hour, d: day };

/** "12m", "3h" or "-2d" in seconds. */
export const seconds = (span: string): number => Number.parseFloat(span) * (units[span.slice(-1)] ?? 1);

export const writtenPosts = (text: string): WrittenPost[] =>
  text
    .trim()
    .split(/\n---+\n/)
    .map(writtenPost);

function writtenPost(text: string): WrittenPost {
  const [head = '', ...lines] = text.trim().split('\n');
  const [nickname = '', age = '0m', details = '', title = ''] = head.split('|').map((cell) => cell.trim());
  const known = new Map(details.split(/\s+/).map((detail) => detail.split('=', 2) as [string, string]));
  const post: WrittenPost = {
    nickname,
    age: seconds(age),
    title,
    content: '',
    comments: [],
    detail: (name) => known.get(name),
  };
  const content: string[] = [];
  for (const line of lines) if (!takeLine(post, line)) content.push(line);
  post.content = content.join('\n').trim();
  return post;
}

function takeLine(post: WrittenPost, line: string): boolean {
  const [, mark = '', rest = ''] = /^(\?|\*|\+\+>|\+\+|\+) (.*)$/.exec(line) ?? [];
  if (!mark) return false;
  if (mark === '?') {
    const [title = '', end = '3d'] = rest.split('|').map((cell) => cell.trim());
    post.vote = { title, end: seconds(end), options: [] };
  } else if (mark === '*') {
    const [, option = rest, votes = '0'] = /^(.*?) (\d+)$/.exec(rest) ?? [];
    post.vote?.options.push({ content: option, votes: Number(votes) });
  } else {
    const [nickname = '', ...words] = rest.split(/: ?/);
    const content = words.join(': ');
    if (mark === '+') post.comments.push({ nickname, content, replies: [] });
    else post.comments.at(-1)?.replies.push({ nickname, content, answersReply: mark === '++>' });
  }
  return true;
}

/** "chart:3,desk:8:tall" as addresses. */
export const pictures = (list: string | undefined): string[] =>
  (list ?? '')
    .split(',')
    .filter(Boolean)
    .map((picture) => {
      const [kind, seed, shape] = picture.split(':');
      return sceneAddress(kind as SceneKind, Number(seed), shape as SceneShape | undefined);
    });
