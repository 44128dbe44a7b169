import { ladders } from '../../server/community/groups/role.ts';

const font = `font-family="Noto Sans CJK SC, Noto Sans SC, sans-serif"`;
const [width, line] = [1080, 108];

const grades = {
  '': ['萌新', '实习', '初级', '中级', '高级', '权威'],
  _tw: ['萌新', '實習', '初級', '中級', '高級', '權威'],
  _en: ['Newcomer', 'Trainee', 'Junior', 'Intermediate', 'Senior', 'Authority'],
};
type Ending = keyof typeof grades;

const heads: Record<Ending, { level: string; creator: [string, string]; manager: [string, string] }> = {
  '': { level: '升到', creator: ['成员', '圈内帖子'], manager: ['发布帖子', '写下评论'] },
  _tw: { level: '升到', creator: ['成員', '圈內貼文'], manager: ['發布貼文', '寫下評論'] },
  _en: { level: 'To reach', creator: ['Members', 'Posts'], manager: ['Your posts', 'Your comments'] },
};

const cell = (x: number, row: number, text: string | number) =>
  `<text x="${x}" y="${row * line + 68}" ${font} font-size="38" fill="${row ? '#161a22' : '#6b7484'}"${
    x > 100 ? ' text-anchor="end"' : ''
  }>${text}</text>`;

/** What each level of a role wants, as its owner's phone reckons it. */
function table(role: 'creator' | 'manager', ending: Ending): string {
  const steps = Object.values(ladders[role]);
  const first = role === 'creator' ? 0 : 1;
  const rows = grades[ending].slice(1).flatMap((grade, level) => {
    const needed = steps.map((step) => step?.[level] ?? 0);
    return level < first ? [] : [[grade, ...needed]];
  });
  const height = (rows.length + 1) * line;
  const lines = [[heads[ending].level, ...heads[ending][role]], ...rows].map(
    ([grade = '', one = '', other = ''], row) =>
      `${row ? `<path d="M48 ${row * line}H${width - 48}" stroke="#e3e7ee" stroke-width="2"/>` : ''}${cell(48, row, grade)}${cell(
        680,
        row,
        one,
      )}${cell(width - 48, row, other)}`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}"><rect width="${width}" height="${height}" fill="#f4f6fa"/>${lines.join('')}</svg>`;
}

export const roleRules = (Object.keys(grades) as Ending[]).flatMap((ending): [string, string][] => [
  [`images/group/group-task-rule01${ending}.png`, table('creator', ending)],
  [`images/group/group-task-rule02${ending}.png`, table('manager', ending)],
]);
