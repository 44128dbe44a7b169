import { day, hour } from '../../base/durations.ts';
import { instruments, priceAt, profitOf, rounded, type Symbol } from '../../base/trading/market.ts';
import { orderAt } from '../../base/trading/orders.ts';
import { shownFigures } from '../../base/trading/shown-orders.ts';
import { random } from '../../files/drawings/random.ts';
import { livedAge } from '../times.ts';
import { type Ground, uidOf } from './ground.ts';
import { seconds, type WrittenPost } from './parse.ts';

type Shown = ReturnType<typeof shownFigures> & Record<'account_id' | 'added_at' | 'figures_at', number>;

/**
 * `order=buy,XAUUSD,0.50,gain` makes the order under a post, in an account of its author: closed as he wrote, with a gain
 * or a `loss`; one more `,open` leaves it open. A span such as `71d` in place of the outcome says how old it is, and who
 * writes `either` goes with the market.
 */
export function plantOrder(ground: Ground, post: WrittenPost): Shown | undefined {
  const [side, symbol, lots, outcome = 'gain', state] = post.detail('order')?.split(',') ?? [];
  if (!symbol) return undefined;
  const { db, now } = ground;
  const figures_at = now - livedAge(post.age) - 90;
  const account_id = db.count('SELECT id FROM trade_accounts WHERE uid = ? ORDER BY id', uidOf(ground, post.nickname));
  const ticket = db.count('SELECT MAX(ticket) FROM trade_orders WHERE account_id = ?', account_id) + 1;
  const isGain = outcome !== 'loss';
  const direction = side === 'either' ? likely(ground, symbol as Symbol, figures_at, isGain) : Number(side === 'sell');
  const wish = { symbol: symbol as Symbol, direction, lots: Number(lots) };
  const isAged = outcome.endsWith('d');
  const open_at = isAged ? figures_at - seconds(outcome) : openingOf(ground, post, wish, figures_at, isGain);
  const priceThen = (time: number) => priceAt(db, wish.symbol, time);
  const [open_price, close_price] = [priceThen(open_at), priceThen(figures_at)];
  const profit = profitOf(wish.symbol, direction, wish.lots, open_price, close_price);
  const isOpen = state === 'open';
  const levels = levelsOf(wish, 0.9 + random(post.age + 1)(), isOpen ? [close_price, priceThen(now)] : [open_price]);
  const end = !isOpen && { close_at: figures_at, close_price, profit };
  db.insert('trade_orders', { account_id, ticket, ...wish, open_at, open_price, ...levels, ...end });
  return { account_id, ...shownFigures(orderAt(db, figures_at, account_id, ticket)), added_at: figures_at, figures_at };
}

type Wish = { symbol: Symbol } & Record<'direction' | 'lots', number>;

/** With which direction one has won or lost since the day before. */
const likely = ({ db }: Ground, symbol: Symbol, until: number, isGain: boolean): number =>
  Number(priceAt(db, symbol, until) > priceAt(db, symbol, until - day) !== isGain);

/** The hour, within some days before, from which the market has gone as the post tells. */
function openingOf(
  { db }: Ground,
  post: WrittenPost,
  { symbol, direction }: Wish,
  until: number,
  isGain: boolean,
): number {
  const size = random(post.age)();
  const wanted = (isGain ? 0.3 + size * 0.7 : -0.2 - size * 0.3) * instruments[symbol].step;
  const moved = (time: number) => (priceAt(db, symbol, until) - priceAt(db, symbol, time)) * (direction ? -1 : 1);
  const fitting = (days: number) =>
    Array.from({ length: days * 24 }, (_, place) => until - (place + 1) * hour)
      .map((time) => ({ time, gain: moved(time) }))
      .filter(({ gain }) => gain * wanted > 0);
  const [best] = fitting(5).sort((one, other) => Math.abs(one.gain - wanted) - Math.abs(other.gain - wanted));
  // A market that went one way all the time asks for more patience.
  const opening = best ?? fitting(40)[0];
  if (!opening) throw new Error(`The market gave ${post.nickname} no such order: ${post.content}`);
  return opening.time;
}

/** A stop and a target that none of these prices has reached; the stop is so many usual steps of a day away. */
function levelsOf({ symbol, direction }: Wish, distance: number, prices: number[]) {
  const { step, digits } = instruments[symbol];
  const [low, high] = [Math.min(...prices), Math.max(...prices)];
  const [near, far] = [distance * step, 2 * distance * step];
  const [stop_loss, take_profit] = direction ? [high + near, low - far] : [low - near, high + far];
  return { stop_loss: rounded(stop_loss, digits), take_profit: rounded(take_profit, digits) };
}

/** What the post and its comments say of the order: "{open_price}", "{stop_loss}", "{profit}" and so on. */
export function withFigures(post: WrittenPost, order: Shown): WrittenPost {
  const figures = new Map(Object.entries(order).map(([name, value]) => [name, String(value)]));
  const filled = (text: string) => text.replace(/\{(\w+)\}/g, (token, name: string) => figures.get(name) ?? token);
  const comments = post.comments.map((one) => ({ ...one, content: filled(one.content) }));
  return { ...post, content: filled(post.content), comments };
}
