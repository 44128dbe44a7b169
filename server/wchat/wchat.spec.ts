/*
 * Checks the chat from the outside, mostly by asking the routes as different users and reading
 * what comes back. Each test that needs data makes its own testWorld, so nothing carries over
 * between them. said collects what the sockets were told, and clock is moved by hand where time
 * matters. Message lists come newest first, which the indexes below rely on. Refusals are
 * recognised by a piece of their Chinese text.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';
import { cleanContent, wordsOf } from './content.ts';
import { chatBetween } from './members.ts';
import { sendMessage } from './messages.ts';
import { initialOf } from './pinyin.ts';
import { takeAway } from './recall.ts';

/**
 * For institution 1 it is service who answers; the user called institution has no access to its
 * conversations, as a test below shows.
 */
const [reader, writer, trader, institution, newcomer, service] = [1001, 1002, 1003, 1004, 1005, 1006];

// Each row gives what is typed, what is stored as HTML, and the plain lower-case words. An entity
// that is already there is not escaped again, and a code like [27] leaves a space in the words. A
// mention keeps its span in exactly the known form; with an onclick added it turns into text.
it.each([
  ['S&amp;P 500 &lt; 7000 [27]', 'S&amp;P 500 &lt; 7000 [27]', 's&p 500 < 7000  '],
  ['a<b & c', 'a&lt;b &amp; c', 'a<b & c'],
  ['<img src=x onerror=alert(1)>', '&lt;img src=x onerror=alert(1)&gt;', '<img src=x onerror=alert(1)>'],
  ['one\ntwo<br/>three', 'one<br>two<br>three', 'one two three'],
  [
    '<span class="holdfocus at-span"> @A&amp;B </span>\u2005看',
    '<span class="holdfocus at-span"> @A&amp;B </span>\u2005看',
    ' @a&b \u2005看',
  ],
  ['<span class="holdfocus at-span" onclick="x()">@A</span>', expect.stringContaining('&lt;span'), expect.any(String)],
])('keeps of %j only text, line breaks and mentions', (typed, stored, words) => {
  expect(cleanContent(typed)).toEqual(stored);
  // The words are made from the cleaned content, since that is what sendMessage is given when a
  // member writes.
  expect(wordsOf(cleanContent(typed))).toEqual(words);
});

it('files names by the first letter that people say', () => {
  // The first five fall under T, L, K, A and X; a digit, an emoji and an empty name all end under
  // "#".
  expect(['唐小满', '陆一鸣', 'kelvin', '阿杰', '徐', '9527', '🚀', ''].map(initialOf).join('')).toBe('TLKAX###');
});

it('lists what is pinned first, then by the last message, from the first message on', async () => {
  const { ask, world } = testWorld();
  const titles = async (uid: number) =>
    (await ask(uid, 'wchat/chats/get_my_chats', { page: 1 })).map(({ remark_name }) => remark_name);
  const before = await titles(reader);
  expect(before.slice(0, 3)).toEqual(['黄金日内交流圈', '何知夏', '周末读研报']);
  const { remark_name } = await ask(reader, 'wchat/chats/get_one_chat', { friend_uid: 1102 });
  // Opening a conversation does not bring it into the list; it takes a message to do that.
  expect(await titles(reader)).toEqual(before);
  sendMessage(world, { chat: chatBetween(world.db, 1102, reader), from: 1102, content: '在吗' });
  // The new message lifts the conversation above the others, but not above the pinned one.
  expect((await titles(reader)).slice(0, 2)).toEqual(['黄金日内交流圈', remark_name]);
});

it('sends a repeated request once and gives its id back to the sender alone', async () => {
  const { ask, said } = testWorld();
  const message = { friend_uid: writer, content: '晚上见', request_id: 'one' };
  const first = await ask(reader, 'wchat/wmsg/send_msg', message);
  const again = await ask(reader, 'wchat/wmsg/send_msg', message);
  expect([again.id, again.request_id]).toEqual([first.id, 'one']);
  const told = said.filter(({ action }) => action === 'wchat-new-message');
  // Two events and not four: the repetition was told to nobody. The receiver's record has an empty
  // request_id, as it is the sender's own.
  expect(told.map((message) => [message['to'], (message['msg_data'] as typeof first).request_id]).sort()).toEqual([
    [reader, 'one'],
    [writer, ''],
  ]);
});

it('lets only members read, write and change a conversation', async () => {
  const { ask } = testWorld();
  // The reader is a member of this group but not an admin, which the last two refusals below need.
  const [{ id, wgroup_id } = { id: '', wgroup_id: '' }] = await ask(reader, 'wchat/wgroup/get_my_groups', {});
  const [{ unique_id } = { unique_id: '' }] = await ask(reader, 'wchat/wmsg/get_wmsgs', { wgroup_id });
  const attempts = [
    ask(newcomer, 'wchat/wmsg/get_wmsgs', { wgroup_id }),
    ask(newcomer, 'wchat/wmsg/send_msg', { wgroup_id, content: '…' }),
    ask(newcomer, 'wchat/wmsg/set_is_read', { unique_id }),
    ask(newcomer, 'wchat/wmsg/recall_msg', { unique_id }),
    ask(newcomer, 'wchat/chats/delete_my_chat', { chats_id: id }),
    ask(newcomer, 'wchat/chats/set_my_chat', { chats_id: id, chat_top: '1' }),
    ask(newcomer, 'wchat/wgroup/get_all_u', { wgroup_id }),
    // Nobody's words to himself reach a friend.
    ask(reader, 'wchat/wmsg/send_msg', { friend_uid: reader, content: '备忘' }),
  ];
  // All of them fail with the same words, whether the attempt names a group, a conversation or a
  // message.
  for (const attempt of attempts) await expect(attempt).rejects.toThrow('不在这个会话中');
  // A member gets further than a stranger and is stopped for not being an admin.
  await expect(ask(reader, 'wchat/wgroup/set_remark_name', { wgroup_id, remarks: '新名字' })).rejects.toThrow('管理员');
  await expect(ask(reader, 'wchat/wmsg/send_msg', { wgroup_id, content: '大家好', atcontent: 'all' })).rejects.toThrow(
    '管理员',
  );
});

it('takes pictures only from the sender’s own uploads', async () => {
  const { ask, db } = testWorld();
  const url = '/vantorelle/upload/user/a.png';
  const send = (image: string) => ask(reader, 'wchat/wmsg/send_msg', { friend_uid: writer, image });
  await expect(send('https://example.com/a.png')).rejects.toThrow('上传');
  // The upload exists now but belongs to the other user, so the reader is still refused.
  db.insert('uploads', { name: 'a.png', uid: writer, original_name: 'a.png', uploaded_at: 0 });
  await expect(send(url)).rejects.toThrow('上传');
  db.run('UPDATE uploads SET uid = ?', reader);
  expect(await send(url)).toMatchObject({ image: url, content: '' });
  const keep = () => ask(reader, 'wchat/emoticons/add_emoticon', { url });
  // Keeping the same picture twice gives the same answer both times.
  expect(await keep()).toEqual(await keep());
  const [sticker = { url: '' }] = await ask(reader, 'wchat/emoticons/get_my_emoticons', {});
  const sendSticker = (uid: number) =>
    ask(uid, 'wchat/wmsg/send_msg', { friend_uid: uid ^ reader ^ writer, emoticons: sticker.url });
  expect(await sendSticker(reader)).toMatchObject({ emoticons: sticker.url });
  // The writer neither keeps this sticker nor has uploaded the picture.
  await expect(sendSticker(writer)).rejects.toThrow('上传');
});

it('leaves nothing of a recalled message, in answers neither, and not after two minutes', async () => {
  const { ask, clock, said } = testWorld();
  const send = (content: string, quote_unique_id = '') =>
    ask(reader, 'wchat/wmsg/send_msg', { friend_uid: writer, content, quote_unique_id });
  const [secret, old] = [await send('秘密计划'), await send('旧话')];
  // Quotes the message that is recalled next, to see what remains of it in the answer.
  await send('同意', secret.unique_id);
  await expect(ask(writer, 'wchat/wmsg/recall_msg', { unique_id: secret.unique_id })).rejects.toThrow('自己');
  await ask(reader, 'wchat/wmsg/recall_msg', { unique_id: secret.unique_id });
  // One second more than the two minutes; the first message was recalled before the clock moved.
  clock.now += 121;
  await expect(ask(reader, 'wchat/wmsg/recall_msg', { unique_id: old.unique_id })).rejects.toThrow('两分钟');
  const history = await ask(writer, 'wchat/wmsg/get_wmsgs', { friend_uid: reader });
  // Searches the whole answer as text, so the quote in it is covered as well.
  expect(JSON.stringify(history)).not.toContain('秘密');
  // Newest first, the answer is 0, the old message 1 and the recalled one 2.
  expect(history[2]).toMatchObject({ status: '3', content: '唐小满 撤回了一条消息' });
  // In a quote the name stands in its own field, so the text comes without it and without the
  // space.
  expect(history[0]?.quote_data).toMatchObject({ status: '3', content: '撤回了一条消息' });
  const recall = said.filter(({ action }) => action === 'wchat-recall-message');
  expect(recall.map(({ to }) => to).sort()).toEqual([reader, writer]);
  // The words for the search are emptied as well, so the message cannot be found by what it said.
  expect(await ask(writer, 'wchat/wmsg/get_wmsgs', { friend_uid: reader, keyword: '秘密' })).toEqual([]);
});

it('makes friends by a request that is answered once, and ends it on both sides', async () => {
  const { ask, askWhole } = testWorld();
  const greet = () => ask(newcomer, 'wchat/wmsg/send_msg', { friend_uid: trader, content: '你好' });
  await expect(greet()).rejects.toThrow();
  const apply = (remark = '我是小禾') =>
    ask(newcomer, 'wchat/friend/add_friend_apply', { friend_uid: trader, remark, request_id: 'a' });
  const latest = async () => (await ask(trader, 'wchat/friend/get_my_apply', {}))[0];
  const answer = async (status: '1' | '2') =>
    ask(trader, 'wchat/friend/deal_friend_apply', {
      apply_id: (await latest())?.id ?? '',
      status,
      reply: '拒绝回复',
    });
  await apply('我是小荷');
  // Applying again while the first request is open replaces its remark.
  await apply();
  expect(await latest()).toMatchObject({ remark: '我是小禾' });
  // Whoever has a request waiting is pointed to it and cannot send one back.
  await expect(ask(trader, 'wchat/friend/add_friend_apply', { friend_uid: newcomer })).rejects.toThrow('新的朋友');
  await answer('2');
  // A refusal is not final: the newcomer may ask again, and the request is open once more.
  await apply();
  expect(await latest()).toMatchObject({ type: '2', status: '0', remark: '我是小禾' });
  await answer('1');
  await expect(answer('2')).rejects.toThrow('处理过');
  await greet();
  expect((await ask(trader, 'wchat/friend/friend_info', { friend_uid: newcomer })).is_friend).toBe('1');
  // The last entry is the oldest: the notice of the new friendship stands before the first
  // greeting.
  expect((await ask(newcomer, 'wchat/wmsg/get_wmsgs', { friend_uid: trader })).at(-1)?.msg_type).toBe('6');

  await ask(trader, 'wchat/friend/drop_friend', { friend_uid: newcomer });
  await expect(greet()).rejects.toThrow('还不是好友');
  const names = async (uid: number) =>
    (await askWhole(uid, 'wchat/chats/get_my_chats', {})).data.map((chat) => chat.nickname);
  // The conversation leaves the list of the one who has ended the friendship, and stays in the
  // other's.
  expect(await names(trader)).not.toContain('新来的小禾');
  expect(await names(newcomer)).toEqual(['陆一鸣']);
});

it('lets an institution write to its customers alone, and to none who has blocked it', async () => {
  const { ask } = testWorld();
  const say = (uid: number, friend_uid: number) =>
    ask(uid, 'wchat/wmsg/send_msg', { institution_id: 1, friend_uid, content: '新产品' });
  // The institution cannot begin: there is no conversation until the customer has opened it on the
  // next line.
  await expect(ask(service, 'wchat/chats/get_one_chat', { institution_id: 1, friend_uid: newcomer })).rejects.toThrow();
  await ask(newcomer, 'wchat/chats/get_one_chat', { institution_id: 1 });
  await say(service, newcomer);
  await ask(newcomer, 'members/ban/do_ban', { uid: service });
  await expect(say(service, newcomer)).rejects.toThrow('不接收');
  // The block works both ways: who has blocked somebody cannot write to him either.
  await expect(say(newcomer, service)).rejects.toThrow('屏蔽');
});

it('leads customers to who answers for their institution, and him to each of them', async () => {
  const { ask } = testWorld();
  const room = await ask(newcomer, 'wchat/chats/get_one_chat', { institution_id: 1 });
  // The customer sees the institution's name, while friend_uid already names the person who
  // answers.
  expect(room).toMatchObject({ chat_type: '3', friend_uid: String(service), remark_name: '澜石研究院' });
  await ask(newcomer, 'wchat/wmsg/send_msg', { institution_id: 1, friend_uid: service, content: '在吗' });
  const [first] = await ask(service, 'wchat/chats/get_my_chats', {});
  // Seen from the other side, the same conversation carries the customer's name and uid.
  expect(first).toMatchObject({ remark_name: '新来的小禾', friend_uid: String(newcomer), unread: 1 });
  await ask(service, 'wchat/wmsg/send_msg', { institution_id: 1, friend_uid: newcomer, content: '在的' });
  expect((await ask(newcomer, 'wchat/wmsg/get_wmsgs', { institution_id: 1 }))[0]?.content).toBe('在的');
  await expect(ask(institution, 'wchat/wmsg/get_wmsgs', { institution_id: 1, friend_uid: newcomer })).rejects.toThrow();
});

it('shows of a removed message that it was removed', async () => {
  const { ask, world } = testWorld();
  // These words match the fraud pattern, so a warning is stored right after the message.
  const { unique_id } = await ask(reader, 'wchat/wmsg/send_msg', { friend_uid: writer, content: '稳赚不赔' });
  // Called directly, as takeAway itself asks neither who wrote the message nor how old it is.
  takeAway(world, Number(unique_id), 'removed');
  const [notice, message] = await ask(writer, 'wchat/wmsg/get_wmsgs', { friend_uid: reader });
  // The writer may report because the notice is stored under the reader's uid, to which link_uid
  // points; the reader's own record would have "0" there.
  expect(notice).toMatchObject({ msg_type: '3', report_btn: '1', link_uid: String(reader) });
  expect(message).toMatchObject({ status: '3', content: '该消息已被删除' });
});
