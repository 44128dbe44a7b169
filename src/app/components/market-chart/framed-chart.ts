import { Card } from '../snapshots/card';
import { Paper } from '../share/paper';
import { formatDate } from '../../utils/dates';
import { marketSource } from './markets';

/** Points around the chart's picture. */
const frame = { side: 12, top: 38, bottom: 34 };
/** On a chart of this width the words have twelve points. */
const usual = { width: 319, size: 12 };

/** A chart with its name, the time and where it comes from, in the pixels of its screen: enlarged it would take longer. */
export function framedChart(picture: HTMLImageElement, name: string): Paper {
  const point = devicePixelRatio;
  const { naturalWidth, naturalHeight } = picture;
  const width = naturalWidth + 2 * frame.side * point;
  const height = naturalHeight + (frame.top + frame.bottom) * point;
  const colours = Card.colours();
  const size = (naturalWidth / usual.width) * usual.size;
  const soft = { size, colour: colours.soft, align: 'right' } as const;
  const right = width - frame.side * point;

  const paper = new Paper(height, width);
  paper.box(0, 0, width, height, 0, colours.ground);
  paper.picture(picture, frame.side * point, frame.top * point, naturalWidth, naturalHeight);
  paper.write(name, frame.side * point, (frame.top / 2) * point, { size, colour: colours.main });
  paper.write(formatDate(new Date(), 'MM-dd hh:mm:ss'), right, (frame.top / 2) * point, soft);
  paper.write(marketSource, right, height - 16 * point, soft);
  return paper;
}
