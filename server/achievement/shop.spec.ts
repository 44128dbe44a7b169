/*
 * Tests the shop through the requests a client would send: buying, refusals, what each viewer
 * sees, parcels and orders, and the cards that pay for a new name or photo. Each test gets a fresh
 * world, so request ids such as 'a' can be used again from one test to the next. Most checks
 * compare a purse, an order or a record before and after a request.
 */
import { beforeEach, expect, test } from 'vitest';
import { doWhatIsDue } from '../due.ts';
import { testWorld } from '../test-world.ts';

const [reader, economist, trader, institution, newcomer] = [1001, 1002, 1003, 1004, 1005];
let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  world = testWorld();
});

/**
 * Names are stored as JSON arrays of translations, so the pattern starts with `["` and matches the
 * beginning of the first one. A name given here must be long enough to fit one item only.
 */
const goodsId = (name: string) => world.db.count('SELECT id FROM goods WHERE name LIKE ?', `["${name}%`);
/**
 * Coins, points and the number of goods owned, in this order. Coins are stored in hundredths: 9900
 * reads as 99.
 */
const purse = (uid: number) => [
  world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100,
  world.db.count('SELECT SUM(amount) FROM points WHERE uid = ?', uid),
  world.db.count('SELECT COUNT(*) FROM user_goods WHERE uid = ?', uid),
];
/**
 * The price given overrides the zeros and the request id. There is no default pay_type, so a test
 * can leave it out on purpose.
 */
const exchange = (uid: number, name: string, price: object) =>
  world.ask(uid, 'achievement/score_goods/exchange', {
    score_goods_id: goodsId(name),
    score: 0,
    dianquan: 0,
    request_id: 'a',
    ...price,
  });

test('goods are paid once, in the chosen currency, with their discount', async () => {
  // The defaults only satisfy the compiler, for which an element of an array may be undefined.
  const [coins = 0, points = 0, count = 0] = purse(economist);
  const price = { pay_type: 'dianquan', dianquan: 99 };
  // Both calls carry request id 'a'. The second must repeat the first answer, and the purse below
  // shows that it cost nothing more.
  expect(await exchange(economist, '圈子扩容卡 · 加 200', price)).toEqual(
    await exchange(economist, '圈子扩容卡 · 加 200', price),
  );
  const picture = { dianquan: 13.95, request_id: 'b' };
  await exchange(economist, '纪念插画《开盘之前', picture);
  // Cards are used up. A picture that one has is hardly wanted twice.
  const fromElsewhere = exchange(economist, '纪念插画《开盘之前', { ...picture, request_id: 'elsewhere' });
  await expect(fromElsewhere).rejects.toThrow('已经成功');
  // 99 for the card and 13.95 for the picture make 112.95, and two goods were added. Neither the
  // repeated request nor the refused one counts. Rounding to hundredths removes the error of the
  // floating-point subtraction.
  expect(purse(economist)).toEqual([Math.round((coins - 112.95) * 100) / 100, points, count + 2]);
  // A new request id makes this a purchase of its own, though the same card was bought under 'a'.
  await exchange(economist, '圈子扩容卡 · 加 200', { pay_type: 'score', score: 5000, request_id: 'c' });
  expect(purse(economist)[1]).toBe(points - 5000);
  // The history starts with the newest row, which is the purchase just made with points.
  const [spent] = await world.ask(economist, 'achievement/user_prize/my_score_history', {});
  expect([spent?.prize_name, spent?.prize_total]).toEqual(['商城兑换《圈子扩容卡 · 加 200 位成员》', '-5000']);
  const earlier = await world.ask(reader, 'achievement/user_prize/my_score_history', {});
  // The item's own 《》 become 〈〉 here, because the line already puts its name in 《》.
  expect(earlier.map(({ prize_name }) => prize_name)).toContain('商城兑换《纪念插画〈守夜〉》');
});

// Each row has the case, the beginning of the item's name, the price offered and a part of the
// expected message. "No currency" offers points and coins together without saying which of them
// should pay.
test.each([
  ['another price', '经验加速卡', { pay_type: 'score', score: 200 }, '价格'],
  ['no currency', '经验加速卡', { score: 300, dianquan: 5 }, '支付方式'],
  ['too few points', '圈子扩容卡 · 加 200', { pay_type: 'score', score: 5000 }, '积分不足'],
  ['what is sold out', '纪念插画《跨年', { score: 50 }, '兑完'],
  ['an unmet condition', '圈子扩容卡 · 加 500', { dianquan: 199 }, '条件'],
  ['a parcel without an address', '交易计划本', { score: 900, dianquan: 10 }, '地址'],
])('refuses %s, at no cost', async (_case, name, price, reason) => {
  // Stock is summed over all goods, so a refusal that still took one item away would show.
  const [before, remain] = [purse(trader), world.db.count('SELECT SUM(remain) FROM goods')];
  await expect(exchange(trader, name, price)).rejects.toThrow(reason);
  expect([purse(trader), world.db.count('SELECT SUM(remain) FROM goods')]).toEqual([before, remain]);
});

// The last column is the expected `needless`, a word for why the item is no use to this user. The
// space after "加 50 " matters: without it the pattern would also match the card for 500.
test.each([
  ['a card for a circle to who has none', reader, '圈子扩容卡 · 加 50 ', { dianquan: 30 }, 'circle'],
  ['more experience at the highest level', institution, '经验加速卡', { dianquan: 5 }, 'level'],
  ['another photo to who changes it freely', reader, '头像卡', { score: 40 }, 'photo'],
  ['another name to who has none yet', trader, '姓名修改卡', { dianquan: 9 }, 'first'],
  ['a missed day to who came today', newcomer, '补签卡', { score: 60 }, 'signed'],
])('sells nobody %s', async (_case, uid, name, price, needless) => {
  const [goods] = await world.ask(uid, 'achievement/score_goods/get', { score_goods_id: goodsId(name) });
  // Status '2' is also what sold-out goods have, so `needless` is what tells the two apart.
  expect(goods).toMatchObject({ needless, status: '2' });
  // Some rows offer points although pay_type says coins. The refusal must name the unmet condition
  // all the same.
  await expect(exchange(uid, name, { pay_type: 'dianquan', ...price })).rejects.toThrow('条件');
  const recommended = await world.ask(uid, 'achievement/score_goods/get_recommend', {});
  expect(recommended.map((one) => one.name)).not.toContain(goods?.name);
});

test('only who has paid for a picture learns where it is, and guests can look at everything', async () => {
  // Asks for the same picture as different users; 0 stands for a guest.
  const one = async (uid: number) =>
    (await world.ask(uid, 'achievement/score_goods/get', { score_goods_id: goodsId('纪念插画《守夜') }))[0];
  expect((await one(0))?.illustration).toBeUndefined();
  // This user is signed in but hasn't bought this picture, so signing in alone doesn't reveal the
  // address.
  expect((await one(economist))?.illustration).toBeUndefined();
  expect((await one(reader))?.illustration).toContain('/vantorelle/');
  const all = await world.ask(0, 'achievement/score_goods/get', { pageSize: 25 });
  // For a guest only the stock decides: '2' when nothing remains, otherwise '1'. No personal
  // condition counts against somebody unknown.
  expect(all.every(({ status, remain }) => status === (remain === '0' ? '2' : '1'))).toBe(true);
});

test('a parcel is sent after a minute; its order can be deleted then, and not before', async () => {
  const form = { consignee: '唐小满', area_code: '+852', phone: '61234567', region: '香港', address: '中环 1 号' };
  const { id } = await world.ask(reader, 'members/address/save_address', form);
  // This item costs points and coins together, so no pay_type has to choose between them.
  const { order_id } = await exchange(reader, '年度复盘马克杯', { score: 1200, dianquan: 20, address_id: id });
  // Type '8' is the client's number for orders from the shop. Both helpers are functions because
  // the order is tried and read again at each stage.
  const remove = () => world.ask(reader, 'members/my_order/delete_order', { id: order_id, type: '8' });
  const order = async () =>
    (await world.ask(reader, 'members/my_order/get_order', { type: '8' })).find((one) => one.id === order_id);
  expect(await order()).toMatchObject({ pay_status: '0', pay_value: '20', score: '1200', logistics: '' });
  await expect(remove()).rejects.toThrow('不能删除');
  // The clock is in seconds, so 61 is just past the minute. The test then runs the due work itself
  // instead of waiting for it.
  world.clock.now += 61;
  doWhatIsDue(world.world);
  expect(await order()).toMatchObject({ pay_status: '1', logistics_company: '顺丰速运' });
  await remove();
  expect(await order()).toBeUndefined();
});

test('a deleted order stays away from a list that has begun before', async () => {
  // Only id and type are kept, which is just what delete_order takes, so a row can be passed on as
  // it is.
  const page = async (number: number) =>
    (await world.ask(economist, 'members/my_order/get_order', { type: '1', page: number, pageSize: 5 })).map(
      ({ id, type }) => ({ id, type }),
    );
  // Asking for the first page begins the list that the second page must continue.
  await page(1);
  const [first, deleted = { id: '', type: '2' }] = await page(2);
  await world.ask(economist, 'members/my_order/delete_order', deleted);
  const left = await page(2);
  // The gap isn't filled from the next page. If page two held rows 6 to 10 and row 7 goes, it
  // holds 6, 8, 9 and 10, so nobody who reads on misses a row.
  expect([left[0], left.length]).toEqual([first, 4]);
});

test('a name and a photo are free the first time; another one takes a card of its kind', async () => {
  const beginner = 1005;
  const edit = (body: object) => world.ask(beginner, 'members/userinfo/edit_personal_data', body);
  await edit({ first_name: '小禾', last_name: '林' });
  // The name is sent again unchanged, which must not count as a second name.
  await edit({ first_name: '小禾', last_name: '林', sex: '2' });
  const inShop = String(goodsId('姓名修改卡'));
  // The refusal carries the shop's id of the card that is needed, so a client can lead there.
  await expect(edit({ first_name: '大禾', nickname: '大禾同学' })).rejects.toMatchObject({ data: inShop });
  // Puts a card straight into the user's possession, without a purchase, and returns the id of
  // that row.
  const give = (name: string) =>
    world.db.insert('user_goods', { uid: beginner, goods_id: goodsId(name), bought_at: world.clock.now });
  const photo = give('头像卡');
  // A photo card doesn't pay for a name, even when the request names it.
  await expect(edit({ first_name: '大禾', user_goods_id: photo })).rejects.toThrow('姓名修改卡');
  give('姓名修改卡');
  await edit({ first_name: '大禾', user_goods_id: photo });
  // Two cards were given and one is left: changing only the name must not use up both.
  expect(world.db.count('SELECT COUNT(*) FROM user_goods WHERE uid = ? AND used_at IS NULL', beginner)).toBe(1);
});

test('a qualification counts in the shop whether its owner shows it or not', async () => {
  const card = { score_goods_id: goodsId('圈子扩容卡 · 加 500') };
  const isQualified = async () =>
    (await world.ask(economist, 'achievement/score_goods/get', card))[0]?.is_qualification;
  const [approved] = await world.ask(economist, 'members/creator_auth/qualification_list', { status: '1' });
  // Hiding the qualification leaves it valid; only the deletion further down takes it away. The
  // final '0' also relies on this user having no other one that meets the card's condition.
  await world.ask(economist, 'members/creator_auth/do_show', { id: approved!.id, is_show: '0' });
  expect(await isQualified()).toBe('1');
  await world.ask(economist, 'members/creator_auth/do_del', { id: approved!.id });
  expect(await isQualified()).toBe('0');
});
