/*
 * Checks what a circle offers, and its lowest price, at a fixed `now`, so that promotions don't
 * depend on the clock.
 */
import { lowestPrice, payOptions } from './prices';

const none = {
  payvalue: '0',
  year_payvalue: '0',
  quarter_payvalue: '0',
  monthly_payvalue: '0',
  sales_payvalue: '0',
  btime: '0',
  etime: '0',
};
const now = 1_000_000;
/**
 * In seconds, while `now` is in milliseconds: 900,000 < 1,000,000 < 1,100,000, so it runs. With
 * either end at 1000 it doesn't, as both bounds are strict.
 */
const sale = { sales_payvalue: '20', btime: '900', etime: '1100' };

it.each([
  ['prices are numbers: "100" is not less than "20"', { payvalue: '100', year_payvalue: '20' }, 20],
  ['nothing is offered', {}, undefined],
  ['a promotion that runs', { monthly_payvalue: '30', quarter_payvalue: '80', ...sale }, 20],
  ['one that is over', { monthly_payvalue: '30', ...sale, etime: '1000' }, 30],
  ['one that has yet to begin', { monthly_payvalue: '30', ...sale, btime: '1000' }, 30],
])('the lowest price: %s', (_case, prices, lowest) => {
  expect(lowestPrice({ ...none, ...prices }, now)).toBe(lowest);
});

it('offers the longest first, the permanent one at the price of the promotion', () => {
  // The permanent one costs 20 instead of 100; year and quarter stay at 0 and drop out.
  const prices = { ...none, payvalue: '100', monthly_payvalue: '25', ...sale };
  expect(payOptions(prices, now).map((option) => [option.subscription_type, option.pay_number])).toEqual([
    [1, 20],
    [2, 25],
  ]);
});
