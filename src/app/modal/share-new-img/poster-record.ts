import { formatDate, parseDate } from '../../utils/dates';
import type { Language } from '../../utils/records';

export interface FlashNewsItem {
  /** "118" is a figure of the economy. */
  NEWSTYPE: string;
  /** A date, a blank, a time with seconds. */
  PUBLISHTIME: string;
  NEWS_TITLE: string;
  NEWS_ANAL?: string;
  IMPT_LEVEL?: string;
  PREV_VAL?: string;
  FOCST_VAL?: string;
  CURR_VAL?: string;
}
interface CalendarDataItem {
  PUBLISH_TIME: string;
  IDX_PERIOD: string;
  IDX_DESC_CN: string;
  Res?: string;
  IDX_RELEVANCE?: string;
  PREVIOUS_PRICE?: string;
  SURVEY_PRICE?: string;
  ACTUAL_PRICE?: string;
}
interface CalendarEventItem {
  EVENT_TIME: string;
  EVENT_DESC: string;
  IMPORTANCE?: string;
}
interface CourseItem {
  title: string;
  /** Unix seconds. */
  create_time: string;
}
interface GroupCardItem {
  name: string;
  date_num?: string;
  article_num?: string;
  zan_num?: string;
}
export type SharePosterData = FlashNewsItem | CalendarDataItem | CalendarEventItem | CourseItem | GroupCardItem;

interface Figure {
  /** Where it stands on the poster. */
  x: number;
  value: string;
  label: string;
}

/** What a poster says, whatever it was made from. */
export interface PosterContent {
  time: string;
  title: string;
  /** "1" to "3"; "" for what has no weight. */
  level: string;
  /** What the news lifts and what it weighs on, with their words. */
  analysis: { lifts: string; weighs: string } | null;
  /** Three of them in a panel, or none. */
  figures: Figure[];
}

type Translate = (key: string) => string;

/** 2024年01月05日, or 05 Jan 2024. */
function transDate(time: string, language: Language): string {
  const date = parseDate(time);
  if (!date) return '';
  if (language !== 'en_US') return formatDate(date, 'yyyy年MM月dd日');
  return `${formatDate(date, 'dd')} ${date.toLocaleString('en-US', { month: 'short' })} ${date.getFullYear()}`;
}

const valueOf = (value: string | undefined) => (!value || value === '-' ? '--' : value);

/** Three parts: what is lifted, what is weighed on, and a verdict; a neutral one is not worth a tag. */
function analysisOf(text: string | undefined, neutral: string, words: [string, string]): PosterContent['analysis'] {
  const [lifts = '', weighs = '', verdict] = (text ?? '').split('|');
  if (!text || verdict === neutral) return null;
  const tag = (word: string, part: string) => (part ? `${word}: ${part}` : '');
  return { lifts: tag(words[0], lifts), weighs: tag(words[1], weighs) };
}

function figuresOf(xs: number[], values: (string | undefined)[], labels: string[]): Figure[] {
  return xs.map((x, index) => ({ x, value: valueOf(values[index]), label: labels[index] ?? '' }));
}

const figureLabels = ['news.label.previous_value', 'news.label.predictive_value', 'news.label.announced_value'];

function flashNews(item: FlashNewsItem, language: Language, translate: Translate): PosterContent {
  const words: [string, string] = [translate('news.text.benefit'), translate('news.text.bad')];
  const [, clock = ''] = item.PUBLISHTIME.split(' ');
  const values = [item.PREV_VAL, item.FOCST_VAL, item.CURR_VAL];
  return {
    time: transDate(item.PUBLISHTIME, language) + (language === 'en_US' ? ',' : ' ') + clock,
    title: item.NEWS_TITLE,
    level: item.IMPT_LEVEL ?? '',
    analysis: analysisOf(item.NEWS_ANAL, translate('community.group.label.neutral'), words),
    figures: item.NEWSTYPE === '118' ? figuresOf([120, 420, 720], values, figureLabels.map(translate)) : [],
  };
}

function calendarData(item: CalendarDataItem, language: Language, translate: Translate): PosterContent {
  const values = [item.PREVIOUS_PRICE, item.SURVEY_PRICE, item.ACTUAL_PRICE];
  return {
    time: transDate(item.PUBLISH_TIME, language),
    title: `${item.IDX_PERIOD} ${item.IDX_DESC_CN}`,
    level: item.IDX_RELEVANCE ?? '',
    analysis: analysisOf(item.Res, '中性', ['利多', '利空']),
    figures: figuresOf([120, 450, 750], values, figureLabels.map(translate)),
  };
}

/** The device's own form of the time, without its seconds. */
const localTime = (seconds: string) => new Date(Number(seconds) * 1000).toLocaleString().replace(/:\d{1,2}$/, ' ');

function groupCard({ name, date_num, article_num, zan_num }: GroupCardItem): PosterContent {
  const counted = (value: string | undefined, unit: string) => (valueOf(value) === '--' ? '--' : value + unit);
  const values = [counted(date_num, '天'), counted(article_num, '条'), counted(zan_num, '次')];
  const figures = figuresOf([120, 450, 750], values, ['加入圈子', '发布帖子', '获得赞同']);
  return { time: '', title: name, level: '', analysis: null, figures };
}

export function posterContent(
  data: SharePosterData,
  dataType: string,
  language: Language,
  translate: Translate,
): PosterContent {
  const plain = { analysis: null, figures: [] };
  switch (dataType) {
    case 'calendar':
      return calendarData(data as CalendarDataItem, language, translate);
    case 'calendar-event': {
      const { EVENT_TIME, EVENT_DESC, IMPORTANCE = '' } = data as CalendarEventItem;
      return { ...plain, time: transDate(EVENT_TIME, language), title: EVENT_DESC, level: IMPORTANCE };
    }
    case 'course-home': {
      const { title, create_time } = data as CourseItem;
      return { ...plain, time: localTime(create_time), title, level: '' };
    }
    case 'group-setting':
      return groupCard(data as GroupCardItem);
    default:
      return flashNews({ ...(data as FlashNewsItem), NEWSTYPE: dataType }, language, translate);
  }
}
