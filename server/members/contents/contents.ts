import type { ContentKind } from '../../../contract/members/content_count.ts';
import type { PublishedKind } from '../../../contract/members/my_publish.ts';
import type { Call } from '../../base/call.ts';
import { inOrder } from '../../base/paging.ts';
import { beginning, isMarkup, plainText } from '../../base/texts.ts';
import { filmLength, stillOf } from '../../files/addresses.ts';

/** Something that a creator has published, with how it was received. */
export interface ContentRow {
  id: number;
  from: Source;
  type: string;
  title: string;
  /** As typed, or HTML; see `wordsOf`. */
  content: string;
  image: string;
  film: string;
  question: string;
  added_at: number;
  updated_at: number;
  readings: number;
  likes: number;
  replies: number;
  shares: number;
}

type Source = 'posts' | 'questions' | 'answers' | 'courses';

const sharesOf = (module: string, id: string) =>
  `(SELECT COUNT(*) FROM shares WHERE module = '${module}' AND target_id = ${id})`;

/** The content of creator ?1 that is out at the time ?2. People who read an answer have opened its question. */
const sources: Record<Source, string> = {
  posts: `SELECT id, 'posts' AS "from", type, title, content, COALESCE(images ->> 0, '0') AS image, video AS film,
      '' AS question, published_at AS added_at, MAX(updated_at, published_at) AS updated_at,
      readings, likes, replies, ${sharesOf('community_article', 'posts.id')} AS shares
    FROM posts WHERE uid = ?1 AND deleted_at IS NULL AND published_at <= ?2`,
  questions: `SELECT id, 'questions' AS "from", question_type AS type, title, title AS content, '0' AS image, '0' AS film,
      '' AS question, added_at, added_at AS updated_at, views AS readings, likes,
      (SELECT COUNT(*) FROM answers WHERE question_id = questions.id AND deleted_at IS NULL AND status = '1') AS replies,
      ${sharesOf('qa_question', 'questions.id')} AS shares
    FROM questions WHERE uid = ?1 AND deleted_at IS NULL AND status = '1' AND added_at <= ?2`,
  answers: `SELECT a.id, 'answers' AS "from", question_type AS type, '' AS title, a.content, '0' AS image, '0' AS film,
      q.title AS question, a.added_at, a.added_at AS updated_at, q.views AS readings, a.likes, a.replies,
      ${sharesOf('qa_answer', 'a.id')} AS shares
    FROM answers a JOIN questions q ON q.id = question_id
    WHERE a.uid = ?1 AND a.deleted_at IS NULL AND q.deleted_at IS NULL AND a.status = '1' AND a.added_at <= ?2`,
  courses: `SELECT id, 'courses' AS "from", content_type AS type, title, summary AS content,
      IIF(image = '', '0', image) AS image, '0' AS film, '' AS question, added_at, added_at AS updated_at,
      students AS readings, (SELECT COUNT(*) FROM collected_courses WHERE course_id = courses.id) AS likes,
      (SELECT COUNT(*) FROM course_ratings WHERE course_id = courses.id) AS replies,
      ${sharesOf('edu_course', 'courses.id')} AS shares
    FROM courses WHERE uid = ?1 AND deleted_at IS NULL AND added_at <= ?2`,
};

/** Where the content of a kind lies. Lists and analyses number their kinds each in its own way. */
export interface Kind {
  from: Source;
  /** Of posts; none are all. */
  types?: readonly string[];
}

export const publishedKinds: Record<PublishedKind, Kind> = {
  '1': { from: 'posts', types: ['1'] },
  '2': { from: 'posts', types: ['2', '6'] },
  '3': { from: 'posts', types: ['3', '5'] },
  '5': { from: 'questions' },
  '6': { from: 'courses' },
  '7': { from: 'answers' },
  '8': { from: 'posts', types: ['4'] },
};

export const countedKinds: Record<Exclude<ContentKind, ''>, Kind> = {
  '1': { from: 'posts', types: ['1', '4'] },
  '2': publishedKinds['2'],
  '3': publishedKinds['3'],
  '4': publishedKinds['6'],
};

/** "1" posts, "5" questions, "6" courses, "7" answers. */
export const contentTypes = { posts: '1', questions: '5', courses: '6', answers: '7' } as const;

/** Rows of a kind as SQL; ?3 has the types. */
const ofKind = ({ from }: Kind) => `(${sources[from]} AND (?3 = '[]' OR type IN (SELECT value FROM json_each(?3))))`;
const valuesOf = (call: Call, { types = [] }: Kind) => [call.user(), call.now, JSON.stringify(types)] as const;

/** The newest first. */
export const contentIds = (call: Call, kind: Kind): number[] =>
  call.db
    .all<{ id: number }>(`SELECT id FROM ${ofKind(kind)} ORDER BY added_at DESC, id DESC`, ...valuesOf(call, kind))
    .map(({ id }) => id);

export function contentRows(call: Call, kind: Kind, ids: readonly number[]): ContentRow[] {
  const rows = call.db.all<ContentRow>(
    `SELECT * FROM ${ofKind(kind)} WHERE id IN (SELECT value FROM json_each(?4))`,
    ...valuesOf(call, kind),
    JSON.stringify(ids),
  );
  return inOrder(ids, rows, ({ id }) => id);
}

/** Of all kinds together, the newest first. */
export const latestContents = (call: Call, count: number): ContentRow[] =>
  Object.values(sources)
    .flatMap((source) =>
      call.db.all<ContentRow>(
        `SELECT * FROM (${source}) ORDER BY added_at DESC LIMIT ?3`,
        call.user(),
        call.now,
        count,
      ),
    )
    .sort((one, other) => other.added_at - one.added_at)
    .slice(0, count);

type Totals = Pick<ContentRow, 'readings' | 'likes' | 'replies' | 'shares'>;

/** The figures of all content of a kind together, or of the one with this id. */
export const totalsOf = (call: Call, kind: Kind, id: number): Totals & { contents: number } =>
  call.db.get<Totals & { contents: number }>(
    `SELECT COUNT(*) AS contents, TOTAL(readings) AS readings, TOTAL(likes) AS likes, TOTAL(replies) AS replies,
       TOTAL(shares) AS shares FROM ${ofKind(kind)} WHERE ?4 IN (0, id)`,
    ...valuesOf(call, kind),
    id,
  ) ?? { contents: 0, readings: 0, likes: 0, replies: 0, shares: 0 };

/** The picture of a list, and how long a film is. */
export const coverOf = ({ image, film }: ContentRow) => ({
  image: image === '0' && film !== '0' ? stillOf(film) : image,
  videolong: film === '0' ? '0' : String(filmLength),
});

const shownWords = 200;

/** The beginning of what was written, as a reader sees it. */
export const wordsOf = ({ from, type, content }: ContentRow): string => {
  const isHtml = from === 'answers' || (from === 'posts' && isMarkup(type));
  return beginning(isHtml ? plainText('2', content) : content, shownWords);
};
