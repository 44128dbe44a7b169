/*
 * Plays contests through from signing up to the final places, mostly by the calls a client makes,
 * and checks what the people in them are told. Each test gets a world of its own with a clock that
 * it moves by hand. Moving the clock does nothing by itself: statuses and figures follow when
 * doWhatIsDue runs or when a request settles the contests.
 */
import { beforeEach, expect, test } from 'vitest';
import { day } from '../base/durations.ts';
import { trade } from '../base/trading/trade.ts';
import { doWhatIsDue } from '../due.ts';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * The tests lean on the data of the test world, where the trader takes part in the final from the
 * start.
 */
const [reader, trader, newcomer] = [1001, 1003, 1005];
/**
 * When the clock starts, signing up for the final is already over, while the league still takes
 * entries.
 */
const [final, league] = [{ proposal_code: 'trade_final_1' }, { proposal_code: 'spring_league' }];

beforeEach(() => {
  world = testWorld();
});

/**
 * Takes the one number the query selects, here the lowest account id of the user and not a count.
 */
const accountOf = (uid: number) => world.db.count('SELECT id FROM trade_accounts WHERE uid = ? ORDER BY id', uid);
/**
 * An empty string means that the user has no entry, undefined that no contest has this code.
 */
const status = async (uid: number, { proposal_code: code }: typeof league) =>
  (await world.ask(uid, 'cms/proposal/get_proposal_details', { code }))[0]?.join_status;
/**
 * No field names the contest; the topic between the # signs is what enters the author.
 */
const post = { content: '#春季联赛报名# 我报名！', title: '', images: [], vote_option: [] };

test('one signs up in time, once, and with an account of his own', async () => {
  const join = (uid: number, contest: typeof league, account: number) =>
    world.ask(uid, 'cms/plan_join/join', { ...contest, trade_account_id: account });
  // The two refusals have different reasons: the time to sign up is over, and the account belongs
  // to somebody else.
  await expect(join(reader, final, accountOf(reader))).rejects.toThrow('报名已经结束');
  await expect(join(reader, league, accountOf(trader))).rejects.toThrow('你绑定的账户');
  await join(reader, league, accountOf(reader));
  // Joining again with the same account must neither throw nor change the status.
  await join(reader, league, accountOf(reader));
  expect(await status(reader, league)).toBe('1');
  // The list has the latest first, so the reader who has just joined leads it.
  const [first] = await world.ask(0, 'cms/plan_join/search_enlists', league);
  expect(first).toMatchObject({ nickname: '唐小满', status: '1' });
  // The account changes hands while the reader's entry still holds it. The newcomer now owns it,
  // yet it can't take part in the same contest a second time.
  world.db.run('UPDATE trade_accounts SET uid = ? WHERE id = ?', newcomer, accountOf(reader));
  const another = world.db.count('SELECT account_id FROM contest_entries WHERE uid = ?', reader);
  await expect(join(newcomer, league, another)).rejects.toThrow('已经参加过');
});

test('a post signs up, the first account with money takes part, and to delete it means quitting', async () => {
  await world.ask(newcomer, 'community/article/add', { ...post, request_id: 'sign up' });
  expect(await status(newcomer, league)).toBe('1');
  const bind = (account: string) => {
    // Takes the account from whoever has it, so that the newcomer can bind it.
    world.db.run('UPDATE trade_accounts SET uid = NULL WHERE account = ?', account);
    const credentials = { trade_company_code: 'BEICHEN', account, password: 'vant2027' };
    return world.ask(newcomer, 'trade/account/bind', credentials);
  };
  // Play money stays that, whatever its owner says, and wins nothing.
  const practice = await bind('3300571');
  expect(await world.ask(newcomer, 'trade/account/info', practice)).toMatchObject({ is_simulate_account: '1' });
  const join = { ...league, trade_account_id: practice.id };
  await expect(world.ask(newcomer, 'cms/plan_join/join', join)).rejects.toThrow('模拟账户');
  const { id } = await bind('3304418');
  // This carries the clock into the contest, and the due work turns the entry from '1', signed up,
  // into '2', taking part.
  world.clock.now += 41 * day;
  doWhatIsDue(world.world);
  expect(await status(newcomer, league)).toBe('2');
  // Once the contest runs, giving up the account ends the entry with '3', the status that
  // search_end looks for. Before the start the entry would stay, as the next test shows.
  await world.ask(newcomer, 'trade/account/unbind', { id });
  expect(await status(newcomer, league)).toBe('3');
  expect((await world.ask(0, 'cms/plan_join/search_end', league))[0]).toMatchObject({ uid: String(newcomer) });
  // Who has quit is no longer placed, so there is no row of figures for him.
  expect(await world.ask(0, 'cms/plan_join/user_detail', { ...league, uid: newcomer })).toBeNull();
});

test('before a contest begins one may delete his account and take part with the next one', async () => {
  const { db, ask, clock } = world;
  // Reads the table itself, because the details of a contest tell whether an entry has an account
  // but not which one.
  const entry = () =>
    db.get<object>(
      `SELECT account_id, e.status FROM contest_entries e JOIN contests c ON c.id = contest_id WHERE e.uid = ? AND code = ?`,
      ...[reader, league.proposal_code],
    );
  const bind = (uid: number, account: string) =>
    ask(uid, 'trade/account/bind', { trade_company_code: 'BEICHEN', account, password: 'vant2027' });
  // Leaves the reader without accounts and 3304418 without an owner, so that no other account can
  // step into the entry.
  db.run('UPDATE trade_accounts SET uid = NULL WHERE uid = ? OR account = ?', reader, '3304418');
  const first = await bind(reader, '3304418');
  await ask(reader, 'cms/plan_join/join', { ...league, trade_account_id: first.id });
  await ask(reader, 'trade/account/unbind', first);
  // Before the start the entry outlives its account: it stays signed up with account_id empty.
  expect(entry()).toEqual({ account_id: null, status: '1' });
  await bind(reader, '3304418');
  // Binding the account again brings back the same id, and the waiting entry takes it up by
  // itself.
  expect(entry()).toEqual({ account_id: Number(first.id), status: '1' });

  const account = { company_code: 'LANSHI', account: '555', password: '', deposit: 100, opened_at: 0 };
  // Inserted without the bind call, so the entry still holds the first account while the reader
  // owns two. When the first one goes, the entry has to move to this one.
  const other = db.insert('trade_accounts', { ...account, uid: reader });
  await ask(reader, 'trade/account/unbind', first);
  expect(entry(), 'one that he has bound already').toEqual({ account_id: other, status: '1' });
  await bind(reader, '3304418');
  await ask(reader, 'trade/account/unbind', { id: other });
  expect(entry()).toEqual({ account_id: Number(first.id), status: '1' });

  // It is free again once its owner has left the house.
  db.run('UPDATE users SET closed_at = ? WHERE uid = ?', clock.now, reader);
  // This time nobody clears the uid: that the owner's user is closed is enough to bind his
  // account, and his old entry doesn't keep it from joining again.
  await bind(newcomer, '3304418');
  await ask(newcomer, 'cms/plan_join/join', { ...league, trade_account_id: first.id });
  expect(await status(newcomer, league)).toBe('1');
});

test('orders, ranks, curve and live figures agree, and stay when the contest is over', async () => {
  const { db, clock } = world;
  // Without price limits the orders still open don't close while the clock moves, which would mix
  // their profit into the gain measured below.
  db.run('UPDATE trade_orders SET take_profit = 0, stop_loss = 0 WHERE close_at IS NULL');
  // Made anew for each trade, since now is a copy of the clock at that moment.
  const market = () => ({ db, sockets: world.world.sockets, now: clock.now });
  const record = async () => await world.ask(0, 'cms/plan_join/user_detail', { ...final, uid: trader });
  const curve = async () => await world.ask(0, 'cms/plan_join/user_equity', { ...final, uid: trader });
  const before = await record();
  const beforeCurve = await curve();
  // Without a ticket, trade opens an order and returns its number; given that ticket later, it
  // closes the order.
  const ticket = trade(market(), accountOf(trader), { symbol: 'XAUUSD', direction: 0, lots: 1 }) ?? 0;
  clock.now += 600;
  trade(market(), accountOf(trader), { ticket });

  const told = world.said.filter(({ action }) => action === 'proposal-trade-orders');
  const [order] = await world.ask(0, 'cms/plan_join/trade_orders', final);
  // Opening and closing together send one message, and its record is the same as the one the list
  // returns.
  expect(told).toEqual([{ action: 'proposal-trade-orders', data: [order] }]);
  expect(order).toMatchObject({ uid: String(trader), order_id: String(ticket), order_direction: 'buy' });
  doWhatIsDue(world.world);
  const after = await record();
  const gain = Number(order?.profit);
  // Profits come as text with two decimals, so the sum may be off by a cent; precision 1 allows
  // differences below 0.05.
  expect(Number(after?.profit)).toBeCloseTo(Number(before?.profit) + gain, 1);
  expect(Number(after?.close_num)).toBe(Number(before?.close_num) + 1);
  expect((await curve()).at(-1)?.orderby_equity).toBeCloseTo((beforeCurve.at(-1)?.orderby_equity ?? 0) + gain, 1);

  const board = () => world.ask(0, 'cms/plan_join/leaderboard', { ...final, pageSize: 100 });
  // The final board stays empty as long as end_at is ahead.
  expect(await world.ask(0, 'cms/plan_join/end_leaderboard', final)).toEqual([]);
  clock.now += 20 * day;
  doWhatIsDue(world.world);
  const end = await board();
  // Opened and closed after the end, so the board must not move, even when the due work runs
  // again.
  const late = trade(market(), accountOf(trader), { symbol: 'XAUUSD', direction: 0, lots: 1 }) ?? 0;
  clock.now += 600;
  trade(market(), accountOf(trader), { ticket: late });
  doWhatIsDue(world.world);
  expect(await board()).toEqual(end);
  expect(await world.ask(0, 'cms/plan_join/end_leaderboard', { ...final, pageSize: 100 })).toEqual(end);
  const found = await world.ask(0, 'cms/plan_join/leaderboard', { ...final, keyword: '海叔' });
  // A search filters the ranking without counting anew: who is found keeps his place among all.
  expect(found).toEqual(end.filter(({ nickname }) => nickname === '海叔实盘'));
});

test('who asks at the end reads the last places, and who has won, before the server looks for itself', async () => {
  const { db, clock, ask } = world;
  const end = db.count('SELECT end_at FROM contests WHERE code = ?', final.proposal_code);
  // Half a minute before the end the places are counted once more, and the board carries that
  // time.
  clock.now = end - 30;
  doWhatIsDue(world.world);
  const board = () => ask(0, 'cms/plan_join/leaderboard', { ...final, pageSize: 100 });
  const [first] = await board();
  expect(first?.orderby_time).toBe(String(end - 30));
  // The leader loses a million between that count and the end, so only a new count can take the
  // first place from him.
  const order = { symbol: 'XAUUSD', direction: 0, lots: 1, open_price: 2, close_price: 1, profit: -1_000_000 };
  const times = { open_at: end - 20, close_at: end - 10 };
  db.insert('trade_orders', { account_id: accountOf(Number(first?.uid)), ticket: 1, ...order, ...times });
  // doWhatIsDue is left out on purpose: asking for the board has to settle the contest, with final
  // places and awards.
  clock.now = end;
  const [winner] = await board();
  expect(winner?.orderby_time).toBe(String(end));
  expect(winner?.uid).not.toBe(first?.uid);
  const awards = 'SELECT COUNT(*) FROM contest_awards a JOIN contests c ON c.id = contest_id WHERE code = ?';
  expect(db.count(awards, final.proposal_code)).toBeGreaterThan(0);
});

test('of two contests at once each one sees his own on the home tab, and an order tells which ones count it', async () => {
  const { db, clock, ask, said } = world;
  const next = { proposal_code: 'new_year_cup' };
  // One minute into the cup the final still runs, so both contests are open at once.
  clock.now = db.count('SELECT begin_at FROM contests WHERE code = ?', next.proposal_code) + 60;
  const [inBoth] = await ask(0, 'cms/plan_join/leaderboard', next);
  const shown = async (uid: number) => {
    const { trade_match, leaderboard_data } = await ask(uid, 'common/general/get_inportant_msg', {});
    return [trade_match?.code, !!leaderboard_data?.length];
  };
  // The trader sees the final he is in, and whoever is in both sees the cup. A guest sees the cup
  // too, but no places.
  expect(await shown(trader)).toEqual([final.proposal_code, true]);
  expect(await shown(Number(inBoth?.uid))).toEqual([next.proposal_code, true]);
  expect(await shown(0)).toEqual([next.proposal_code, false]);

  // One copy of the time will do here, as the clock stands still between opening and closing.
  const market = { db, sockets: world.world.sockets, now: clock.now };
  const account = accountOf(Number(inBoth?.uid));
  const ticket = trade(market, account, { symbol: 'XAUUSD', direction: 0, lots: 0.01 }) ?? 0;
  trade(market, account, { ticket });
  const told = said.find(({ action }) => action === 'proposal-trade-orders');
  const order = { uid: inBoth?.uid, order_id: String(ticket) };
  // One message holds a record for each contest that counts the order, the final before the cup.
  expect(told?.['data']).toEqual(
    [final, next].map((contest) => expect.objectContaining({ ...contest, ...order }) as object),
  );
});

test('whoever has lost everything is out', async () => {
  const { db, clock } = world;
  db.run('UPDATE trade_accounts SET deposit = -1000000 WHERE id = ?', accountOf(trader));
  clock.now += 61;
  doWhatIsDue(world.world);
  // Losing everything has a status of its own, '5', apart from the '3' of those who quit.
  expect(await status(trader, final)).toBe('5');
  const board = await world.ask(0, 'cms/plan_join/leaderboard', { ...final, pageSize: 100 });
  // The others move up, so the ranks run 1, 2, 3 without a gap where he stood.
  expect(board.map(({ end_rank }) => Number(end_rank))).toEqual(board.map((_, index) => index + 1));
  expect(board.some(({ uid }) => uid === String(trader))).toBe(false);
});

test('the topic of the contest that runs is the first of the hot ones, and leads to it', async () => {
  const first = async () => (await world.ask(0, 'community/topic/get', { order_by: 'hot' }))[0]?.title ?? '';
  const title = await first();
  expect(title).toBe('#第一届年度总决赛#');
  const leadsTo = async () => (await world.ask(0, 'community/topic/get', { title }))[0]?.proposal?.[0]?.code;
  expect(await leadsTo()).toBe('trade_final_1');
  world.clock.now += 20 * day;
  // title still names the old topic: it no longer leads the hot ones, and its code is empty now
  // that the contest is over.
  expect([await first(), await leadsTo()]).toEqual([expect.not.stringContaining('总决赛'), '']);
});
