/*
 * Builds the sentence from the counts that are still above zero, each between its own words,
 * joined by the translated comma. With no such count another phrase takes their place, and the
 * level after the current one ends the sentence.
 */
import type { CreatorLevel } from '../../../../contract/members/my_publish';
import { counted } from '../../utils/counted';

const highest = 10;

/** What the next level still wants, in one sentence. `text` gives the words of a key. */
export function nextLevelHint(userLevel: CreatorLevel, text: (key: string) => string): string {
  const level = parseInt(userLevel.level, 10);
  // Comes first, because beyond this level there is no next one to name, whatever the counts say.
  if (level >= highest) return text('authen.label.level10');
  const pieces = [
    [userLevel.good_article, 'authen.label.not_yet', 'authen.label.goodArticle'],
    [userLevel.good_article_zan, 'authen.label.not_yet', 'authen.label.aGoodArticle'],
    [userLevel.good_article_reply, 'authen.label.not_yet', 'authen.label.aGoodComent'],
    [userLevel.good_article_cream, 'authen.label.selectedAsCreative', 'authen.label.times'],
  ] as const;
  // The counts are texts, and '0' would be truthy, hence the conversion; a text that is no number
  // is dropped as well.
  const missing = pieces
    .filter(([count]) => Number(count) > 0)
    .map(([count, before, after]) => text(before) + counted(count, text(after)))
    .join(text('common.label.comma'));
  return `${missing || text('authen.label.stillOne')}${text('authen.label.canBeUpgradeTo')}Lv.${level + 1}`;
}
