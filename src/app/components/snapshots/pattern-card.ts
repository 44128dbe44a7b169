import type { AutochartistItem, LevelType } from '../../../../contract/news/autochartist';
import { isBullish, levelOf } from '../news/pattern';
import { addCacheBuster } from '../../utils/utils';
import { completeAddress } from '../share/addresses';
import { loadPicture } from '../share/load-picture';
import type { Paper } from '../share/paper';
import { Card } from './card';

const [left, right] = [24, 662];
/** What the chart's picture is drawn as, whatever its own proportions. */
const chart = { edge: 32, width: 686, height: 458 };
const levels: { type: LevelType; label: string }[] = [
  { type: 'SUPPORT', label: '支撑' },
  { type: 'RESISTANCE', label: '压力' },
  { type: 'TARGET', label: '目标' },
  { type: 'STOP', label: '止损' },
  { type: 'ENTRY', label: '进场' },
];

/** As seven characters. */
const getLevelByType = (item: AutochartistItem | undefined, type: LevelType): string =>
  String(levelOf(item, type) ?? 'N/A').slice(0, 7);

/** Asked for as soon as a pattern is chosen, they are there when its card is drawn. Fails when there is no chart to be had. */
export async function patternPictures({ chart }: AutochartistItem): Promise<[HTMLImageElement, HTMLImageElement]> {
  if (!chart) throw new Error('no chart');
  return Promise.all([
    loadPicture(addCacheBuster(completeAddress(chart))),
    loadPicture('assets/images/pattern_source.svg'),
  ]);
}

/** What a pattern says, its chart below, and at the end where both are from. */
export async function patternCard(item: AutochartistItem, pictures = patternPictures(item)): Promise<Paper> {
  const [picture, strip] = await pictures;
  const width = Card.width - 2 * chart.edge;
  return Card.draw((card) => {
    writePattern(card, item);
    card.picture(picture, chart.edge, width, (width / chart.width) * chart.height);
    card.picture(strip, 0, strip.naturalWidth, strip.naturalHeight);
  });
}

function writePattern(card: Card, item: AutochartistItem): void {
  const { symbol_name = '', data_interval = '', pattern_name = '', teaser = '' } = item.messages ?? {};
  const rises = isBullish(item);
  card.skip(24);
  const mark = card.mark(rises ? '看涨' : '看跌', left, card.colours[rises ? 'buy' : 'sell']);
  const name = [symbol_name, data_interval, pattern_name].filter(Boolean).join(' · ');
  card.line(40, { text: name, x: left + mark + 16, room: right - left - mark - 16, ink: card.large() });
  card.skip(12);
  card.words(teaser, card.large(), 40);
  card.skip(12);
  const step = (right - left) / levels.length;
  const row = (texts: string[], colour: 'main' | 'soft') =>
    card.line(36, ...texts.map((text, at) => ({ text, x: left + at * step, room: step - 8, ink: card.small(colour) })));
  row(
    levels.map(({ type }) => getLevelByType(item, type)),
    'main',
  );
  row(
    levels.map(({ label }) => label),
    'soft',
  );
  card.skip(16);
}
