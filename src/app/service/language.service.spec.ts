import { TestBed } from '@angular/core/testing';
import { provideTranslateLoader, provideTranslateService, TranslateService } from '@ngx-translate/core';
import { delay, NEVER, type Observable, of } from 'rxjs';
import { storedLanguage } from '../utils/language';
import { LanguageService } from './language.service';

type Table = Record<string, string>;
/** The loader gives an empty table when the real one can't be had. */
const lost = of<Table>({}).pipe(delay(1));
const arrives = (hello: string) => of<Table>({ hello }).pipe(delay(1));
let answers: Observable<Table>[];
class Loader {
  getTranslation = () => answers.shift() ?? NEVER;
}
let languages: LanguageService;
const hello = () => TestBed.inject(TranslateService).instant('hello') as string;

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [provideTranslateService({ loader: provideTranslateLoader(Loader) })],
  });
  languages = TestBed.inject(LanguageService);
});
afterEach(() => vi.useRealTimers());

it('starts without texts that are lost, and shows them when they can be had', async () => {
  answers = [lost, lost, arrives('你好')];
  void languages.start();
  await vi.advanceTimersByTimeAsync(1000);
  expect(hello()).toBe('hello');
  await vi.advanceTimersByTimeAsync(20_000);
  expect(hello()).toBe('你好');
});

it('does not wait for ever', async () => {
  answers = [];
  const started = vi.fn();
  void languages.start().then(started);
  await vi.advanceTimersByTimeAsync(6000);
  vi.useRealTimers();
  await vi.waitFor(() => expect(started).toHaveBeenCalled());
});

it('stays with its language while the chosen one is lost, and takes it the next time', async () => {
  answers = [arrives('你好'), lost, arrives('Hello')];
  void languages.start();
  await vi.advanceTimersByTimeAsync(1);
  languages.choose('en_US');
  await vi.advanceTimersByTimeAsync(1);
  expect([hello(), storedLanguage()]).toEqual(['你好', 'zh_CN']);
  languages.choose('en_US');
  await vi.advanceTimersByTimeAsync(1);
  expect([hello(), storedLanguage()]).toEqual(['Hello', 'en_US']);
});
