import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import type { UserInfo } from '../../../contract/members/userinfo';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { HttpService } from './http.service';
import { LanguageService } from './language.service';
import { UcenterService } from './ucenter.service';

const post = vi.fn();
let ucenter: UcenterService;
let events: EventService;
const user = { uid: '7', nickname: '何知夏' };

beforeEach(() => {
  post.mockReset();
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: {} },
      { provide: LanguageService, useValue: { show: vi.fn() } },
    ],
  });
  ucenter = TestBed.inject(UcenterService);
  events = TestBed.inject(EventService);
});

it('does not bring a user back whose record arrives after he has left', async () => {
  const answers = new Subject();
  post.mockReturnValue(answers);
  storage.write('token', 'mine');
  const record = ucenter.getUserdata();
  storage.remove('token');
  answers.next({ errcode: '0', data: user });
  await expect(record).rejects.toBeDefined();
  expect([storage.read('userinfo'), events.authorize]).toEqual([null, {}]);
});

it('does not undo what its user has changed while the record was on its way', async () => {
  storage.write('userinfo', user as UserInfo);
  const [before, after] = [new Subject(), of({ errcode: '0', data: { ...user, nickname: '知夏' } })];
  post.mockReturnValueOnce(before).mockReturnValueOnce(after);
  const record = ucenter.fetchUserdata();
  storage.change('userinfo', { nickname: '知夏' });
  before.next({ errcode: '0', data: user });
  expect((await record).nickname).toBe('知夏');
});

it('asks once for the record that two want at the same moment, and anew after a change', () => {
  vi.useFakeTimers();
  post.mockReturnValue(new Subject());
  void ucenter.getUserdata();
  ucenter.updateUserinfo();
  expect(post).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1000);
  ucenter.updateUserinfo();
  expect(post).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

describe('a page that a host application opens', () => {
  const session = { token: 'new', secret_key: 'key' };
  const refusal = { errcode: '01', msg: 'not bound', data: null };

  it.each([
    ['signs in as the user of the host', [of({ errcode: '0', data: session }), of({ errcode: '0', data: user })]],
    ['keeps the session without a record', [of({ errcode: '0', data: session }), throwError(() => new Error())]],
    ['becomes a guest when the institution is refused', [of(refusal)]],
    ['becomes a guest without a connection', [throwError(() => new Error('offline'))]],
  ])('%s', async (_case, answers) => {
    vi.stubGlobal('navigator', { userAgent: 'Android' });
    vi.stubGlobal('android', { gotoDetail: vi.fn() });
    for (const answer of answers) post.mockReturnValueOnce(answer);
    storage.write('token', 'old');
    localStorage.setItem('userinfo', '{"uid":"1"}');
    const done = vi.fn();
    await ucenter.authorization({ mode: 'multiple' }, done);
    const isSignedIn = answers.length === 2;
    expect(done).toHaveBeenCalledOnce();
    expect(storage.read('token')).toBe(isSignedIn ? 'new' : '');
    expect(Object.values(storage.read('URL_PARAMS')).filter(Boolean)).toEqual(['multiple']);
    expect(events.authorize.type).toBe(isSignedIn ? (storage.read('userinfo') ? 'login' : undefined) : 'logout');
    expect(JSON.stringify({ ...localStorage, token: '', secret_key: '' })).not.toMatch(/"new"|"key"/);
  });

  it.each([
    ['keeps its reader signed in', of(refusal), 'old'],
    ['signs in whom an institution has signed for', of({ errcode: '0', data: session }), 'new'],
  ])('%s where only the link says so', async (_case, answer, token) => {
    post.mockReturnValueOnce(answer).mockReturnValue(of({ errcode: '0', data: user }));
    storage.write('token', 'old');
    storage.write('chat_drafts', [{ uid: '', room: '1', content: 'half a text' }]);
    const done = vi.fn();
    await ucenter.authorization({ mode: 'multiple', institution_sign: 'x' }, done);
    expect(done).toHaveBeenCalledOnce();
    expect(storage.has('chat_drafts'), 'what its reader had typed').toBe(token === 'old');
    expect([storage.read('token'), storage.read('URL_PARAMS'), events.authorize.type]).toEqual([
      token,
      {},
      token === 'new' ? 'login' : undefined,
    ]);
  });
});
afterEach(() => vi.unstubAllGlobals());
