import { isVoteResult, rate, share, type Vote } from './vote-figures';

const voteOf = (values: number[], members: Partial<Vote> = {}): Vote => ({
  options: values.map((value, index) => ({ id: String(index + 1), content: '', value: String(value) })),
  ...members,
});

describe('votes', () => {
  it.each([
    { values: [0, 0], bars: [50, 50], figures: [50, 50] },
    { values: [1, 3], bars: [25, 75], figures: [25, 75] },
    { values: [0, 1, 3], bars: [0, 33, 78], figures: [0, 25, 75] },
    { values: [2, 2, 2], bars: [40, 40, 40], figures: [33, 33, 33] },
    { values: [0, 0, 0], bars: ['0.0', '0.0', '0.0'], figures: [0, 0, 0] },
  ])('$values', ({ values, bars, figures }) => {
    const vote = voteOf(values);
    expect(vote.options.map(({ value }) => rate(vote, value))).toEqual(bars);
    expect(vote.options.map(({ value }) => share(vote, value))).toEqual(figures);
  });

  it.each([
    ['no end, not voted', {}, false],
    ['no end, voted "0"', { voted: '0' }, false],
    ['no end, voted', { voted: '2' }, true],
    ['running', { voted: '', endtime: Date.now() / 1000 + 60 }, false],
    ['over', { voted: '', endtime: Date.now() / 1000 - 60 }, true],
  ])('shows results: %s', (_case, members, isShown) => {
    expect(isVoteResult(voteOf([1, 1], members))).toBe(isShown);
  });
});
