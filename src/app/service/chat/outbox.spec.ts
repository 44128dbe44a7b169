import { Subject } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { ChatMessage } from '../../../../contract/wchat/wmsg';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { storage } from '../../utils/storage';
import { Outbox } from './outbox';
import { ChatThread } from './thread';

const written = (request_id: string) =>
  ({ id: '', unique_id: '', send_uid: '1', content: request_id, request_id, addtime: 0 }) as ChatMessage;
const signIn = (uid: string) => storage.write('userinfo', { uid } as UserInfo);

it.each([
  ['1', ['one', 'two']],
  ['2', ['one']],
])('goes on after an answer only for who wrote the messages: user %s', async (next, sent) => {
  signIn('1');
  const answers = new Subject<ApiResponse>();
  const post = vi.fn((_route: string, _body: ChatMessage) => answers);
  const thread = new ChatThread({ friend_uid: '5', wgroup_id: '', institution_id: '' }, {} as never);
  const outbox = new Outbox('5,,', thread, { post } as never);
  for (const id of ['one', 'two']) outbox.send(written(id));
  signIn(next);
  answers.next({ errcode: '0', msg: '', data: { ...written('one'), id: '7', unique_id: '7' } });
  await new Promise((resolve) => setTimeout(resolve));
  expect(post.mock.calls.map(([, { content }]) => content)).toEqual(sent);
  storage.remove('waiting_messages');
});
