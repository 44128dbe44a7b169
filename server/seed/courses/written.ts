import { basket } from './texts/basket.ts';
import { charts } from './texts/charts.ts';
import { days } from './texts/days.ts';
import { figures } from './texts/figures.ts';
import { firm } from './texts/firm.ts';
import { forex } from './texts/forex.ts';
import { futures } from './texts/futures.ts';
import { mind } from './texts/mind.ts';
import { options } from './texts/options.ts';
import { rates } from './texts/rates.ts';
import { rules } from './texts/rules.ts';

/**
 * The courses. A heading, what is told about the course, questions, and its chapters with "+" before those that anybody may
 * open. Of a film each paragraph is a slide:
 *
 *     teacher | category | film or text | price | scene | title | summary
 *     A paragraph of its description.
 *     ? A question | and its answer
 *     + An open chapter
 *     - Another one
 *       A paragraph of its text.
 *       | A row | of a table
 */
export const courseTable = [charts, mind, firm, futures, forex, figures, options, days, rates, basket, rules];

/** What students say, with their three scores. */
export const opinions: [number, number, number, string][] = [
  [5, 5, 5, '第三节让我把墙上七张指标图撕了。现在只留一张纸。'],
  [5, 4, 4, '讲得真，就是每节都想让老师多说五分钟。'],
  [4, 3, 3, '对新手稍快，建议先看图文版。'],
  [5, 5, 4, '听完去翻了自己去年的账单，沉默了十分钟。'],
  [5, 5, 5, '地铁上四站路正好听完一节。'],
  [4, 4, 5, ''],
  [5, 4, 5, '第一次有人把这件事讲到我妈也能听懂。'],
  [3, 4, 4, '例子再多一点就好了。'],
  [5, 5, 5, '作业做了，真的有用。'],
  [4, 5, 4, '结构清楚，回头找也方便。'],
  [5, 5, 5, ''],
  [4, 4, 4, '二刷。第二遍才听出来哪句最贵。'],
];
