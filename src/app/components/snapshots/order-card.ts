/*
 * Draws a trade in a head line and two rows of prices, with the profit at the right above its
 * label. Each row is one call of card.line, because the pen goes down once per call. The height is
 * fixed at 292, whatever the first run of the callback measures.
 */
import type { TradeOrder } from '../../../../contract/trade/account';
import { formatDate } from '../../utils/dates';
import type { Paper } from '../share/paper';
import { Card } from './card';

const [left, right] = [32, 654];
const middle = 286;
/**
 * Zero, and what isn't a number, is shown as a dash.
 */
const valueOf = (price: number) => (Number(price) ? String(price) : '-');

/** A trade as a picture, with its prices and what it has brought. */
export const orderCard = (order: TradeOrder): Paper =>
  Card.draw((card) => {
    const { symbol, lots, openTime, orderDirection, profit } = order;
    card.skip(32);
    const isBuying = Number(orderDirection) === 0;
    // The mark leaves the pen where it is and gets the same lead of 76 as the line after it, so
    // both are centred at one height. Its width decides where the symbol starts.
    const mark = card.mark(isBuying ? '买入' : '卖出', left, card.colours[isBuying ? 'buy' : 'sell'], 76);
    const name = left + mark + 16;
    // The time comes in seconds, while Date wants milliseconds.
    const opened = formatDate(new Date(Number(openTime) * 1000), 'yyyy-MM-dd hh:mm:ss');
    card.line(
      76,
      { text: symbol, x: name, ink: card.large() },
      { text: `${lots}手`, x: name + card.widthOf(symbol, card.large()) + 16, ink: card.large() },
      { text: opened, x: right, ink: { ...card.large('soft'), align: 'right' } },
    );
    card.skip(8);
    const price = (x: number, label: string, value: string) => [
      { text: label, x, ink: card.small() },
      { text: value, x: x + card.widthOf(label, card.small()) + 4, ink: card.large() },
    ];
    // These colours are the same by day and by night; a profit of zero gets the second one, as a
    // loss does.
    const gain = {
      size: 28,
      weight: 700,
      align: 'right',
      colour: profit > 0 ? 'rgb(250,81,81)' : 'rgb(7,193,95)',
    } as const;
    card.line(
      40,
      ...price(left, '建仓', String(order.openPrice)),
      ...price(middle, '平仓', valueOf(order.closePrice)),
      { text: String(profit), x: right, ink: gain },
    );
    card.skip(16);
    card.line(
      40,
      ...price(left, '止盈', valueOf(order.takeProfit)),
      ...price(middle, '止损', valueOf(order.stopLoss)),
      { text: '盈亏', x: right, ink: { ...card.small(), align: 'right' } },
    );
    card.caption('数据由有态度的网友提供，仅供参考', right);
  }, 292);
