import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { API_BASE_URL } from '../utils/constants';
import { whenOnline } from '../utils/coming-back';
import { quietly } from '../utils/quietly';
import { storage } from '../utils/storage';
import { ApiInterceptor } from './api.interceptor';
import { CommonService } from './common.service';
import { type ApiAddress, HttpService } from './http.service';

const common = {
  openErrToast: vi.fn(),
  openAlertNoHeader: vi.fn(),
  openLoginPage: vi.fn(),
  getLang: () => of('no network'),
};
const hostList = vi.fn(() => Promise.resolve(new Response('{"kline":"wss://k"}')));
let http: HttpService;
let server: HttpTestingController;

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('fetch', hostList);
  localStorage.clear();
  storage.write('token', 'mine');
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      { provide: HTTP_INTERCEPTORS, useClass: ApiInterceptor, multi: true },
      { provide: CommonService, useValue: common },
    ],
  });
  http = TestBed.inject(HttpService);
  server = TestBed.inject(HttpTestingController);
});
afterEach(() => vi.unstubAllGlobals());

/** Sends a request; the returned function answers it. */
function ask(address: string) {
  const heard = vi.fn();
  http.post(address as ApiAddress, {}).subscribe(heard);
  const request = server.match(API_BASE_URL + address).at(-1);
  return (errcode: string) => {
    request?.flush({ errcode, msg: 'the reason', data: null });
    expect(heard).toHaveBeenCalledOnce();
  };
}

it.each([
  ['?route=members/ban/do_ban', '0', ''],
  ['?route=members/ban/do_ban', '01', 'the reason'],
  ['?route=members/ban/do_ban', '98', 'the reason'],
  ['?route=members/login/login_institution', '01', ''],
  ['?route=members/login/login_institution', '02', 'the reason'],
  ['?route=members/sign_in/complement_sign', '02', ''],
  ['?route=members/sign_in/complement_sign', '01', 'the reason'],
  ['?route=community/article/get_article', '0122', ''],
  ['?route=live/gift/send', '05', ''],
  ['?route=live/gift/send', '02', 'the reason'],
  ['?route=qa/question/add', '05', 'the reason'],
])('%s answered with %s shows "%s"', (address, errcode, message) => {
  ask(address)(errcode);
  expect(common.openErrToast.mock.calls).toEqual(message ? [[message]] : []);
});

it.each([
  ['?route=members/ban/do_ban', 1],
  ['?route=wchat/wmsg/send_msg', 0],
])('a lost answer of %s is told %s times', (address, times) => {
  http.post(address as ApiAddress, {}).subscribe({ error: () => undefined });
  server.expectOne(API_BASE_URL + address).error(new ProgressEvent('error'));
  expect(common.openErrToast).toHaveBeenCalledTimes(times);
});

it('tells nobody of what is asked quietly, and of the next request as ever', () => {
  const address = '?route=live/room/get' as ApiAddress;
  const send = () => http.post(address, {}).subscribe({ error: () => undefined });
  for (const [wish, times] of [
    [() => quietly(send), 0],
    [send, 1],
  ] as const) {
    wish();
    server.expectOne(API_BASE_URL + address).error(new ProgressEvent('error'));
    wish();
    server.expectOne(API_BASE_URL + address).flush({ errcode: '01', msg: 'the reason', data: null });
    expect(common.openErrToast).toHaveBeenCalledTimes(2 * times);
  }
});

it('says so that nobody misses it when an earlier try went through', () => {
  ask('?route=qa/question/add')('03');
  expect(common.openAlertNoHeader).toHaveBeenCalledWith('the reason');
  expect(common.openErrToast).not.toHaveBeenCalled();
});

it.each([
  ['?route=common/message/count_unread', false],
  ['?route=community/group/get', false],
  ['?route=community/group/get&page=2', false],
  ['?route=community/group/get_member', true],
  ['?route=members/userinfo/get_userdata', true],
])('an expired login on %s clears the session; the login dialog opens: %s', (address, opens) => {
  ask(address)('00098');
  expect(storage.read('token')).toBe('');
  expect(common.openLoginPage).toHaveBeenCalledTimes(opens ? 1 : 0);
});

it('has what was refused asked for again, as a guest and once, for who closes the login', () => {
  vi.useFakeTimers();
  const again = vi.fn();
  TestBed.runInInjectionContext(() => whenOnline(again));
  const [first, second] = [ask('?route=community/group/get'), ask('?route=community/article/article_details')];
  first('00098');
  second('00098');
  vi.runAllTimers();
  expect(again).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

it('offers the login also when a quiet route hears of the expiry first', () => {
  const [quiet, other] = [ask('?route=common/message/count_unread'), ask('?route=members/sign_in/get_time_limit')];
  quiet('00098');
  other('00098');
  expect(common.openLoginPage).toHaveBeenCalledOnce();
});

it('leaves a fresh login alone when an older session is said to have expired', () => {
  const late = ask('?route=members/userinfo/get_userdata');
  storage.write('token', 'fresh');
  late('00098');
  expect(storage.read('token')).toBe('fresh');
  expect(common.openLoginPage).not.toHaveBeenCalled();
});

it.each([
  ['words', { uid: '1' }, 15_000],
  ['a drawn picture', { imgbase64: 'x'.repeat(100_000) }, 120_000],
  ['a photo', new FormData(), 120_000],
])('gives up on %s after its time, says so once and looks for new addresses', async (_what, body, within) => {
  vi.useFakeTimers();
  const failed = vi.fn();
  http.post('?route=members/ban/do_ban', body as never).subscribe({ error: failed });
  vi.advanceTimersByTime(within - 1);
  expect(failed).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(failed).toHaveBeenCalledOnce();
  expect(common.openErrToast.mock.calls).toEqual([['no network']]);
  vi.useRealTimers();
  await vi.waitFor(() => expect(storage.read('app_api_url')).toEqual({ kline: 'wss://k' }));
});
