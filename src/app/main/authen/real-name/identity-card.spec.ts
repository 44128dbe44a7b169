import { actionsFor, setLimt } from './identity-card';

it.each([
  ['ABCDEFGHI', 'ABC**FGHI'],
  ['1234567', '1234567'],
  ['110105199405213429', '110***********3429'],
  [undefined, ''],
])('hides the middle of %s', (number, shown) => {
  expect(setLimt(number)).toBe(shown);
});

it.each([
  ['null', '1', 'submit'],
  ['2', '0', 'submit'],
  ['3', '1', 'submit'],
  ['0', '1', 'submit'],
  ['0', '0', 'continue reply'],
  ['0', '', ''],
  ['1', '0', ''],
  ['null', undefined, ''],
] as const)('a card in the state %s with photos %s: %s', (status, time, actions) => {
  const open = Object.entries(actionsFor(status, time)).filter(([, isShown]) => isShown);
  expect(open.map(([action]) => action).join(' ')).toBe(actions);
});
