import { TestBed } from '@angular/core/testing';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { storage } from '../../utils/storage';
import { CommonService } from '../common.service';
import { HttpService } from '../http.service';
import { CommentWriting } from './comments-writing';
import { PostService } from './post.service';

const post = vi.fn();
const openErrToast = vi.fn();
const openLoginPage = vi.fn();
const canInteract = vi.fn();
let target_id = 0;

const written = () => TestBed.runInInjectionContext(() => new CommentWriting(place()));
const place = () => ({ comment_type: 'community_article', target_id: String(target_id) });
const answered = { floorid: '3', data: { id: '9', nickname: '何知夏' } };

/** As the bar does: it hands the text up and empties its field. */
function send(writing: CommentWriting, text: string) {
  const sent = writing.send(text);
  writing.text.set('');
  void vi.advanceTimersByTimeAsync(0);
  return sent;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  localStorage.clear();
  storage.write('token', 'mine');
  canInteract.mockReturnValue(true);
  target_id++;
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: { openErrToast, openLoginPage } },
      { provide: PostService, useValue: { find: () => ({}), canInteract } },
    ],
  });
});
afterEach(() => vi.useRealTimers());

const refused = { errcode: '01', msg: '评论含有不允许的内容', data: null };

it('sends an answer to where it belongs, and is ready for the next after two seconds', async () => {
  post.mockReturnValue(of({ errcode: '0', data: { id: '77' } }));
  const writing = written();
  writing.selectedComment.set(answered);
  const body = { ...place(), floorid: '3', reply_id: '9', content: '好' };
  expect(await send(writing, '好')).toMatchObject({ ...body, id: '77', replyto: answered });
  expect(post).toHaveBeenCalledWith('?route=common/user_action/do_comment', expect.objectContaining(body));
  expect([writing.selectedComment(), writing.sendDebounce()]).toEqual([null, true]);
  vi.advanceTimersByTime(2000);
  expect(writing.sendDebounce()).toBe(false);
});

it.each<[string, { answer?: Observable<unknown>; token?: string; isReader?: boolean; toast?: number; login?: number }]>(
  [
    ['a refused word', { answer: of(refused), toast: 1 }],
    ['a time-out', { answer: throwError(() => new Error('no answer')) }],
    ['no login', { token: '', login: 1 }],
    ['no right', { isReader: false }],
  ],
)(
  'keeps the text and whom it answers after %s',
  async (_case, { answer, token = 'mine', isReader = true, ...told }) => {
    if (answer) post.mockReturnValue(answer);
    storage.write('token', token);
    canInteract.mockReturnValue(isReader);
    const writing = written();
    writing.selectedComment.set(answered);
    expect(await send(writing, '写了很久的话')).toBeUndefined();
    expect([writing.text(), writing.selectedComment()]).toEqual(['写了很久的话', answered]);
    expect(post).toHaveBeenCalledTimes(answer ? 1 : 0);
    expect(openErrToast).toHaveBeenCalledTimes(told.toast ?? 0);
    expect(openLoginPage).toHaveBeenCalledTimes(told.login ?? 0);
    vi.advanceTimersByTime(2000);
    expect(writing.sendDebounce()).toBe(false);
  },
);

it('lets a text that was begun meanwhile go first', async () => {
  const answers = new Subject();
  post.mockReturnValueOnce(answers).mockReturnValueOnce(of({ errcode: '0', data: { id: '78' } }));
  const writing = written();
  const first = send(writing, '第一条');
  writing.text.set('第二条');
  answers.next(refused);
  await first;
  expect(writing.text()).toBe('第二条');
  vi.advanceTimersByTime(2000);
  await send(writing, '第二条');
  expect(writing.text()).toBe('第一条');
});

it('finds a half-written answer again, unless it is sent or meant for somebody else', async () => {
  const writing = written();
  writing.selectedComment.set(answered);
  writing.text.set('写到一半');
  TestBed.tick();

  const dialog = TestBed.runInInjectionContext(() => new CommentWriting());
  dialog.begin(place(), { floorid: '5', data: { id: '5' } });
  TestBed.tick();
  expect(dialog.text()).toBe('');

  const later = written();
  expect([later.text(), later.selectedComment()]).toEqual(['写到一半', answered]);
  post.mockReturnValue(of({ errcode: '0', data: { id: '79' } }));
  await send(later, later.text());
  expect(written().text()).toBe('');
});

it('leaves every field that held it once it is sent', async () => {
  const [bar, viewer] = [written(), written()];
  bar.text.set('好图');
  bar.selectedComment.set(answered);
  TestBed.tick();
  post.mockReturnValue(of({ errcode: '0', data: { id: '80' } }));
  await send(viewer, '好图');
  TestBed.tick();
  expect([bar.text(), bar.selectedComment(), written().text()]).toEqual(['', null, '']);
});
