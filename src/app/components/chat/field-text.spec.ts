/*
 * Checks the helpers of the writing field on plain elements, without the component. Most cases
 * build a field from nodes and compare the markup it would send.
 */
import { emojiTable, productEmojiTable } from '../../utils/emoticons';
import { afterMention, deleteLast, faceOf, isBlank, markupOf, mentionOf, mentionsIn, writeInto } from './field-text';

/**
 * The expected markup names this face as [27], so the entry at this index must carry that name.
 */
const face = emojiTable.cn[27]!;
const own = productEmojiTable.cn[0]!;
const fieldWith = (...nodes: (Node | string)[]) => {
  const field = document.createElement('div');
  field.append(...nodes);
  return field;
};

// Each row gives the markup after one deletion and after two. The family emoji is several code
// points joined into one character, and a mention goes in the same step as the thin space behind
// it.
it.each([
  [['S&'], 'S', ''],
  [['a<'], 'a', ''],
  [['早🚀'], '早', ''],
  [['好👨‍👩‍👧'], '好', ''],
  [['看[27]'], '看', ''],
  [['好', faceOf(face)], '好', ''],
  [['好', mentionOf({ uid: '5', name: '徐' }), afterMention], '好', ''],
])('deletes the last whole piece of %j', (nodes, once, twice) => {
  const field = fieldWith(...nodes);
  deleteLast(field);
  expect(markupOf(field)).toBe(once);
  deleteLast(field);
  expect(markupOf(field)).toBe(twice);
  // By now the field is empty, and a further deletion must not throw.
  deleteLast(field);
});

it('sends faces of both tables as codes and mentions as they are, and puts them back', () => {
  const mention = mentionOf({ uid: '7', name: 'A&B' });
  const field = fieldWith('a<b', faceOf(face), faceOf(own), mention, afterMention);
  const markup = `a&lt;b[27][看涨]<span class="holdfocus at-span"> @A&amp;B </span>${afterMention}`;
  expect(markupOf(field)).toBe(markup);
  expect(mentionsIn(field)).toEqual(['7']);
  const other = fieldWith();
  // Sent markup leaves the uid out, so the way back goes through a draft, which keeps it.
  writeInto(other, markupOf(field, { isDraft: true }));
  expect(markupOf(other)).toBe(markup);
  expect(mentionsIn(other)).toEqual(['7']);
});

it('keeps the lines of a field that has made blocks of them, and sends faces as pictures where they are wanted', () => {
  const line = (...content: (Node | string)[]) => {
    const block = document.createElement('div');
    block.append(...content);
    return block;
  };
  // Each block after the first node adds a break before it, and a break at a block's own end is
  // dropped. The block that holds just a break therefore gives one empty line, not two.
  const field = fieldWith('一', line('二'), line(document.createElement('br')), line('四', faceOf(face)));
  expect(markupOf(field)).toBe('一<br>二<br><br>四[27]');
  expect(markupOf(field, { hasPictures: true })).toContain(
    `四 <img class="live-emoji-icon holdfocus" alt="#27#" src="${face.url}"> `,
  );
});

it('takes blanks for nothing, and a face for something', () => {
  // A lone line break and a no-break space count as blank too.
  expect(isBlank(fieldWith(' \u00a0 ', document.createElement('br')))).toBe(true);
  expect(isBlank(fieldWith(faceOf(face)))).toBe(false);
});
