import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { HttpService } from './http.service';
import { SignInService } from './sign-in.service';

const week = [
  { date: '2027-01-04', sign_in: '1' },
  { date: '2027-01-05', sign_in: '0' },
  { date: '2027-01-06', sign_in: '0' },
  { date: '2027-01-07', sign_in: '0' },
];
let answers: Subject<unknown>[];
let signIn: SignInService;
const answer = (body: unknown) => {
  answers.at(-1)?.next(body);
  answers.at(-1)?.complete();
};

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2027, 0, 6, 0, 30) });
  localStorage.clear();
  storage.write('token', 'mine');
  answers = [];
  const post = () => answers[answers.push(new Subject()) - 1];
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post, getToken: () => storage.read('token') } },
      { provide: CommonService, useValue: {} },
    ],
  });
  signIn = TestBed.inject(SignInService);
});
afterEach(() => vi.useRealTimers());

it("knows the week and signs today's day on the phone", () => {
  signIn.loadSignData();
  answer({ errcode: '0', data: week });
  expect([signIn.totalsigned(), signIn.isSignedToday()]).toEqual([1, false]);
  signIn.doSignToday();
  signIn.doSignToday();
  expect(answers).toHaveLength(2);
  answer({ errcode: '0', data: null });
  expect([signIn.totalsigned(), signIn.isSignedToday()]).toEqual([2, true]);
  expect(TestBed.inject(EventService).signIn.data).toEqual(storage.read('sign_in_info'));

  vi.setSystemTime(new Date(2027, 0, 7, 0, 30));
  signIn.loadSignData();
  answer({ errcode: '99', data: null });
  expect([signIn.totalsigned(), signIn.isSignedToday()]).toEqual([2, false]);
});

it('asks for a new week once the one it remembers is over', () => {
  signIn.loadSignData();
  answer({ errcode: '0', data: week });
  vi.setSystemTime(new Date(2027, 0, 11, 8));
  signIn.initSignInData();
  expect([answers.length, signIn.totalsigned()]).toEqual([2, 0]);
  answer({ errcode: '0', data: [{ date: '2027-01-11', sign_in: '0' }] });
  signIn.doSignToday();
  answer({ errcode: '0', data: null });
  signIn.initSignInData();
  expect([answers.length, signIn.totalsigned(), signIn.isSignedToday()]).toEqual([3, 1, true]);
});

it('shows a guest nothing of the week of somebody whose login has expired', () => {
  signIn.loadSignData();
  answer({ errcode: '0', data: week });
  storage.forget('session');
  signIn.initSignInData();
  expect([answers.length, signIn.totalsigned()]).toEqual([1, 0]);
});

it('forgets an answer that arrives after the user has left', () => {
  signIn.loadSignData();
  storage.remove('token');
  signIn.forget();
  answer({ errcode: '0', data: week });
  expect(signIn.signintasks()).toEqual([]);
  expect(storage.has('sign_in_info')).toBe(false);
});
