import { faultOfPromotion, validateInput } from './fees';

it.each([
  ['', ''],
  ['2000', ''],
  ['007', ''],
  ['2001', 'amount_lg_2000'],
  ...['0', '1.5', '-3', '12a'].map((fee) => [fee, 'effective_amount']),
])('takes a fee of "%s" or says %s', (fee, fault) => {
  expect(validateInput(fee)).toBe(fault && `community.resMsg.${fault}`);
});

it.each([
  [{}, '', '100', ''],
  [{}, '100', '0', ''],
  [{ price: '' }, '', '100', 'empty_promotion_price'],
  [{}, '', '0', 'promotion_permanent_price'],
  [{ price: '101' }, '', '100', 'promotion_lg_original'],
  [{ price: '9' }, '', '100', ''],
  [{ price: '0' }, '', '100', 'promotion_lg_one'],
  [{ begin: NaN }, '', '100', 'empty_promotion_startdate'],
  [{ end: NaN }, '', '100', 'empty_promotion_enddate'],
  [{ end: 10 }, '', '100', 'startdate_lg_enddate'],
])('checks the promotion %j beside a price of "%s" or "%s": %s', (change, typed, present, fault) => {
  const promotion = { price: '100', begin: 10, end: 20, ...change };
  expect(faultOfPromotion(promotion, typed, present)).toBe(fault && `community.resMsg.${fault}`);
});
