/*
 * Checks the text model of the editor, the detection of a typed "@" or "#" and the cutting of a
 * text into names and topics, all without a field on the screen. Tables feed most cases: each row
 * gives a start, a step and the expected end.
 */
import { TypedTriggers } from './triggers';
import { piecesOf, TypedText } from './typed-text';

const two = [{ nickname: '唐小满' }, { nickname: '老街咖啡' }];
/**
 * The caret of a new text is Infinity, so a change inserts at the end unless it moves the caret
 * first.
 */
const typed = (text: string, change: (typed: TypedText) => void): TypedText => {
  const one = new TypedText();
  one.content.set(text);
  change(one);
  return one;
};

it.each<[string, string, (typed: TypedText) => void, string]>([
  ['mentions take the place of the typed "@"', '看 @', (one) => one.insertMentions(two, 50), '看 @唐小满 @老街咖啡 '],
  ['but not when the button opened them', '看 @', (one) => one.insertMentions(two), '看 @@唐小满 @老街咖啡 '],
  ['a topic brings its blanks', '看 #', (one) => one.insertTopics([{ title: '#黄金#' }], 51), '看  #黄金#  '],
  [
    'several stand where the caret was, one behind the other',
    '看涨吗',
    (one) => {
      // Splits the text into "看" and "涨吗". The mention with its blank is 6 characters long and
      // moves the caret from 1 to 7, so the next insert lands behind it.
      one.caret.set(1);
      one.insertMentions(two.slice(1));
      one.insert(' [12]');
    },
    '看@老街咖啡  [12]涨吗',
  ],
  ['nothing chosen changes nothing', '看 @', (one) => one.insertMentions([], 50), '看 @'],
])('%s', (_what, before, change, after) => {
  expect(typed(before, change).content()).toBe(after);
});

it.each([
  ['', true],
  ['两字', true],
  ['两字 ', false],
  ['三个字', false],
])('a mention with "%s" beside it has too few words: %s', (words, isTooFew) => {
  const one = typed('', (text) => text.insertMentions(two));
  one.insert(words);
  // The mention is taken out before counting, and blanks beside other words count: "两字" leaves 2
  // characters, "两字 " leaves 3, which is enough.
  expect(one.hasTooFewWords()).toBe(isTooFew);
  expect(typed(words, () => undefined).hasTooFewWords()).toBe(false);
});

it.each([
  ['the digit 2', { key: '2', keyCode: 50 }, '2', undefined],
  ['"@" on a key that says so', { key: '@', keyCode: 50 }, '@', 50],
  ['"#" where the key tells nothing', { key: 'Unidentified', keyCode: 229 }, '#', 51],
  ['a press that carries only the code', { key: '', keyCode: 51 }, '#', 51],
  ['a word of an input method', { key: 'Process', keyCode: 229 }, '黄金', undefined],
])('%s', (_what, press, data, trigger) => {
  const triggers = new TypedTriggers();
  // One press passes both handlers, key first, as in the field. The list may hold a single
  // trigger: told by both, the picker would open twice.
  expect([triggers.ofKey(press), triggers.ofInput({ data })].filter(Boolean)).toEqual(trigger ? [trigger] : []);
});

it('finds names and topics, and leaves addresses alone', () => {
  const names = piecesOf('问@唐小满 和@Vincent Lau 看#黄金# 和 #半个 发到 a@b.com', ['Vincent Lau'])
    .filter(({ isName }) => isName)
    .map(({ text }) => text);
  expect(names).toEqual(['@唐小满', '@Vincent Lau', '#黄金#']);
});
