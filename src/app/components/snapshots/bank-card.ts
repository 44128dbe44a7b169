/*
 * Stacks two lines of text, a row of three values with their labels beneath, and a caption.
 * Card.draw runs the callback twice, so it must write the same both times. As 258 is passed for
 * the height, the measured one isn't used.
 */
import type { CentralBankRate } from '../../../../contract/news/centralbank';
import { splitDate } from '../news/split-date';
import type { Paper } from '../share/paper';
import { Card } from './card';

const [left, right] = [24, 662];
const middle = 285;

/** The key rate of a central bank as a picture. */
export const bankCard = (rate: CentralBankRate): Paper =>
  Card.draw((card) => {
    card.skip(16);
    card.line(40, { text: rate.CENTRAL_BANK, x: left, room: right - left, ink: card.large() });
    card.skip(8);
    const name = `${rate.LILVNAME} ${splitDate(rate.NEXT_PUBLISH_TIME)}`;
    card.line(32, { text: name, x: left, room: right - left, ink: card.small() });
    card.skip(8);
    // The third text is aligned right, so its x is where it stops: 646 for the value, 662 for the
    // label.
    const columns = (colour: 'main' | 'soft', first: string, second: string, third: string, end: number) =>
      card.line(
        32,
        { text: first, x: left, ink: card.small(colour) },
        { text: second, x: middle, ink: card.small(colour) },
        { text: third, x: end, ink: { ...card.small(colour), align: 'right' } },
      );
    columns('main', rate.PREVIOUS_PRICE, rate.NEXT_SURVEY_PRICE, rate.RECORD_HIGH, right - 16);
    card.skip(8);
    columns('soft', '当前值', '下次预测', '历史峰值', right);
    card.caption('数据来源于KESO294,仅供参考');
  }, 258);
