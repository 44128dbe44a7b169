/*
 * Exercises the saving, loading, listing and deleting of drafts through requests to the test
 * world. Each test gets a world of its own, so saved drafts and a moved clock don't reach the next
 * one. The `editor` letters stand for phones or tabs, and `revision` tells which state of the
 * draft each of them saw last.
 */
import { beforeEach, expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
const [reader, author] = [1001, 1002];

beforeEach(() => {
  world = testWorld();
});

/**
 * The counts stand beside the data, so the list needs `askWhole`; `ask` gives the data alone.
 */
const list = (uid: number, type: string) => world.askWhole(uid, 'community/draft/get_draft_list', { type });
const load = (uid: number, id: string) => world.ask(uid, 'community/draft/get_article_draft', { id });

test('a draft comes back as it was saved, to its owner alone', async () => {
  // The spaces round the title must survive, as only the list trims them. `payvalue` goes in as a
  // number and comes back as a string.
  const draft = {
    type: '2' as const,
    title: ' 标题 ',
    content: '<p>正文</p>',
    permissions_type: '2',
    payvalue: 12,
    support_preview: '1',
    ext: { order: '', group: '[{"id":"3","name":"圈"}]', vote: '{}', paid_reading: false as const },
  };
  const images = ['/cover.jpg'];
  const { id } = await world.ask(author, 'community/draft/add_article_draft', { ...draft, images });
  const loaded = await load(author, id);
  expect(loaded).toMatchObject({ ...draft, id, payvalue: '12', image: images });
  // What was loaded can be sent back as it is: the handler also takes pictures under `image`, and
  // the revision matches the row. The save raises it to 2 though nothing else changed.
  await world.ask(author, 'community/draft/add_article_draft', loaded);
  expect(await load(author, id)).toEqual({ ...loaded, revision: '2' });
  await expect(load(reader, id)).rejects.toThrow();
  await world.ask(reader, 'community/draft/del_draft', { id });
  const theirs = await world.ask(reader, 'community/draft/add_article_draft', { ...draft, id, title: '别人的' });
  expect(theirs.id).not.toBe(id);
  expect((await load(author, id)).title).toBe(draft.title);
  await expect(load(0, id)).rejects.toThrow('登录');
});

test('saving again changes the draft; of one that is gone, or of a lost answer, one draft is left', async () => {
  const save = async (content: string, more: { id?: string; request_id?: string } = {}) =>
    (await world.ask(author, 'community/draft/add_article_draft', { type: '1', content, ...more })).id;
  const id = await save('一', { request_id: 'a' });
  expect(await save('一二', { request_id: 'a' })).toBe(id);
  expect(await save('一二三', { id })).toBe(id);
  expect((await load(author, id)).content).toBe('一二三');
  await world.ask(author, 'community/draft/del_draft', { id });
  await world.ask(author, 'community/draft/del_draft', { id });
  // The row is gone, so the update hits nothing; but the id is known as a former draft of this
  // user, and the row is made again under it.
  expect(await save('一二三四', { id })).toBe(id);
  expect((await list(author, '1')).data.map((row) => row.id)).toEqual([id]);
});

test('two phones that save the same text have one draft', async () => {
  const save = (more = {}) =>
    world.ask(author, 'community/draft/add_article_draft', { type: '2', title: '题', content: '<p>一</p>', ...more });
  const { id, revision } = await save({ editor: 'a' });
  await save({ id, revision, editor: 'b' });
  // The row is at revision 2, written by b, so c with revision 1 is behind. Its text is the same,
  // though, and c gets this draft and its revision 2.
  const third = await save({ id, revision, editor: 'c' });
  expect(third.id).toBe(id);
  expect((await save({ ...third, editor: 'c', payvalue: '5' })).id).toBe(id);
  expect((await save({ id, revision, editor: 'd' })).id).not.toBe(id);
});

test('a draft that has moved on elsewhere stays, and the other text stands beside it', async () => {
  const save = (content: string, more = {}) =>
    world.ask(author, 'community/draft/add_article_draft', { type: '1', content, ...more });
  const { id, revision } = await save('一', { editor: 'a' });
  const longer = await save('一二三', { id, revision, editor: 'b' });
  expect(longer.id).toBe(id);
  // Its own answer got lost.
  expect((await save('一二三四', { id, revision, editor: 'b' })).id).toBe(id);
  // The row is at revision 3 and was last written by b. c still has revision 1, so its text goes
  // into a draft of its own, and the repeated `request_id` finds that one again.
  const beside = await save('一!', { id, revision, editor: 'c', request_id: 'c' });
  expect((await save('一!!', { id, revision, editor: 'c', request_id: 'c' })).id).toBe(beside.id);
  expect([(await load(author, id)).content, (await load(author, beside.id)).content]).toEqual(['一二三四', '一!!']);
  // Whoever publishes or gives up the older text leaves the newer one.
  await world.ask(author, 'community/draft/del_draft', { id, revision, editor: 'a' });
  expect((await load(author, id)).content).toBe('一二三四');
  await world.ask(author, 'community/draft/del_draft', { id, revision, editor: 'b' });
  await expect(load(author, id)).rejects.toThrow();
});

test('the list has one kind, the last saved first, and counts all kinds', async () => {
  const { data, beside } = await list(reader, '2');
  // The kinds add up, 3 + 2 + 1 = 6, though only kind 2 was asked for.
  expect(beside.extras).toEqual({ total: '6', weitie_num: '3', good_article_num: '2', shipin_num: '1' });
  expect(data.map(({ title, content }) => [title.slice(0, 3), content.slice(0, 4)])).toEqual([
    ['下班以', '先说结论'],
    ['年终奖', ''],
  ]);
  // The list sorts by `saved_at`, so a later clock puts the changed draft on top whatever its id.
  world.clock.now += 60;
  await world.ask(reader, 'community/draft/add_article_draft', {
    type: '2',
    id: data[1]?.id ?? '',
    content: '<p>后来</p>',
  });
  expect((await list(reader, '2')).data[0]).toMatchObject({ id: data[1]?.id, content: '后来' });
});
