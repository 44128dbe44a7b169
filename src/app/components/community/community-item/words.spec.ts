import type { Post } from '../../../service/posts/post.service';
import { beginningOf, marksOfText, marksOfTitle, needsFolding } from './words';

const post = (members: Partial<Post>) =>
  ({ type: '1', category: '0', title: '0', content: '', payvalue: '0', at: [], ...members }) as unknown as Post;
const written = (marks: ReturnType<typeof marksOfText>) => marks.map(({ label = '', text = '' }) => label + text);

describe('the words of a card', () => {
  it('puts badges before the title, or before the text of an untitled article', () => {
    const article = { type: '2', category: '1', payvalue: '30' } as const;
    const badges = ['community.text.picked', 'community.text.column'];
    expect(written(marksOfTitle(post({ ...article, title: '降息之后' })))).toEqual([...badges, '30']);
    expect(written(marksOfText(post({ ...article, title: '降息之后' })))).toEqual([]);
    expect(written(marksOfText(post(article)))).toEqual(badges);
    expect(written(marksOfText(post({ type: '4', rewardtotal: '60', at: [{ uid: '1', nickname: '林和' }] })))).toEqual([
      'community.text.bounty60',
      '@林和',
    ]);
    expect(written(marksOfText(post({ payvalue: '6', is_buy: '0' })))).toEqual(['community.text.previewRefused']);
  });

  it('begins an article with its words, never in the middle of a sign', () => {
    const beginning = beginningOf(
      post({ type: '2', content: `<p style="color:#f00">看&nbsp;涨</p><p>${'涨'.repeat(294)}&amp;跌</p>` }),
    );
    expect(beginning.startsWith('看 涨 涨')).toBe(true);
    expect(beginning.endsWith('涨…')).toBe(true);
  });

  it.each([
    ['涨'.repeat(70), false],
    ['涨'.repeat(90), true],
    ['up '.repeat(30), false],
    ['一\n二\n三\n四', true],
  ])('folds %s: %s', (text, isFolded) => expect(needsFolding(text)).toBe(isFolded));
});
