import { certificationOf, conditionList } from './conditions';

const names = ['level', 'article', 'fans', 'ban', 'free_gold', 'card', 'creator_apply', 'creative_level', 'gold'];
const all = Object.fromEntries(
  [...names, 'master_level', 'join_number'].map((name) => [`${name}_status`, '1'] as const),
);

it.each([
  [{}, '1', '1', undefined],
  [{ fans_status: '0' }, '0', '0', undefined],
  [{ fans_status: undefined }, '0', '0', undefined],
  [{ card_status: '0' }, '1', '0', '/authen/real-name'],
  [{ creator_apply_status: '0' }, '1', '0', '/authen/creator-auth'],
  [{ creative_level_status: '0' }, '1', '0', undefined],
] as const)(
  'with %j a free circle is open: %s, a paid one: %s; the way to a certificate: %s',
  (flags, free, pay, path) => {
    const account = { ...all, ...flags };
    const [freeBlock, payBlock] = conditionList(account);
    expect([freeBlock.status, payBlock.status, certificationOf(account)?.path]).toEqual([free, pay, path]);
  },
);
