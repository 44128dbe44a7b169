/*
 * Runs the language service with the real text loader while the test decides what the network
 * gives. In most tests `answers` is the queue of replies to HttpClient; the last one stubs
 * `fetch`, through which the first screen's texts and the others come separately. `start` is not
 * awaited, because it can't finish until the test has moved the fake clock.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import {
  MissingTranslationHandler,
  provideTranslateService,
  TranslateLoader,
  TranslateService,
} from '@ngx-translate/core';
import { delay, NEVER, type Observable, of, switchMap, throwError, timer } from 'rxjs';
import { askForTexts } from '../utils/early-texts';
import { firstScreenShown } from '../utils/first-screen';
import { storedLanguage } from '../utils/language';
import { LanguageService } from './language.service';
import { TextLoader } from './text-loader';

type Table = Record<string, string>;
/**
 * Fails a millisecond after it is subscribed to, as a request would, not in the same call.
 */
const lost: Observable<Table> = timer(1).pipe(switchMap(() => throwError(() => new Error('offline'))));
const arrives = (hello: string) => of<Table>({ hello }).pipe(delay(1));
/**
 * One entry per request, in order; once it is empty, requests hang for ever.
 */
let answers: Observable<Table>[];
let languages: LanguageService;
const text = (key: string) => TestBed.inject(TranslateService).instant(key) as string;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({
        loader: { provide: TranslateLoader, useExisting: TextLoader },
        missingTranslationHandler: { provide: MissingTranslationHandler, useExisting: TextLoader },
      }),
      { provide: HttpClient, useValue: { get: () => answers.shift() ?? NEVER } },
    ],
  });
  languages = TestBed.inject(LanguageService);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('starts without texts that are lost, and shows them when they can be had', async () => {
  answers = [lost, lost, arrives('你好')];
  void languages.start();
  await vi.advanceTimersByTimeAsync(1000);
  // A text that can't be had shows as its key.
  expect(text('hello')).toBe('hello');
  // Leaves room for the second loss and the third try, with pauses between them.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(text('hello')).toBe('你好');
});

it('does not wait for ever', async () => {
  answers = [];
  const started = vi.fn();
  void languages.start().then(started);
  // Past the 5000 ms after which `start` gives up waiting for texts.
  await vi.advanceTimersByTimeAsync(6000);
  // `start` still has `nextTask` to wait for, which is left to real time.
  vi.useRealTimers();
  await vi.waitFor(() => expect(started).toHaveBeenCalled());
});

it('stays with its language while the chosen one is lost, and takes it the next time', async () => {
  // Used in turn by `start`, the failed choice and the repeated one.
  answers = [arrives('你好'), lost, arrives('Hello')];
  void languages.start();
  await vi.advanceTimersByTimeAsync(1);
  languages.choose('en_US');
  await vi.advanceTimersByTimeAsync(1);
  // `choose` stores en_US at once; the error puts the former language back.
  expect([text('hello'), storedLanguage()]).toEqual(['你好', 'zh_CN']);
  languages.choose('en_US');
  await vi.advanceTimersByTimeAsync(1);
  expect([text('hello'), storedLanguage()]).toEqual(['Hello', 'en_US']);
});

it('shows the first screen with its own texts, no key of the others, and those once they have arrived', async () => {
  let arrive = () => {};
  // Another test may have shown the first screen already: these would be asked for at once.
  const others = new Promise<void>((resolve) => (arrive = resolve)).then(() =>
    Response.json({ 'home.text.hot': '热门', 'modal.label.post': '帖子' }),
  );
  // The first `fetch` gets the first screen's table, the second gets the rest.
  const tables = [Promise.resolve(Response.json({ 'home.text.hot': '热门' })), others];
  vi.stubGlobal('fetch', () => tables.shift());
  askForTexts('zh_CN', 'first');
  void languages.start();
  await vi.advanceTimersByTimeAsync(10);
  // A key whose text is still to come shows as empty, but '1.2 圈', plain text with a dot in it,
  // comes back unchanged.
  expect(['home.text.hot', 'modal.label.post', '1.2 圈'].map(text)).toEqual(['热门', '', '1.2 圈']);
  vi.useRealTimers();
  arrive();
  // Both are needed: the service waits for the first screen before it takes the other texts, and
  // these wait for `arrive`.
  firstScreenShown();
  await vi.waitFor(() => expect(text('modal.label.post')).toBe('帖子'), { timeout: 5000 });
});
