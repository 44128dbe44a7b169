import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { NewsSocket } from '../../../service/news-socket';
import { FlashStream } from './flash-stream';

const flash = (NEWSID: string) => ({ NEWSID }) as FlashNewsItem;

let asked: Subject<ApiResponse<FlashNewsItem[]>>[];
let pushes: Subject<FlashNewsItem>;
let connections: Subject<void>;
let stream: FlashStream;
const ids = () => stream.items().map(({ NEWSID }) => NEWSID);
const answer = (...news: string[]) => asked.at(-1)?.next({ errcode: '0', msg: '', data: news.map(flash) });

beforeEach(() => {
  [asked, pushes, connections] = [[], new Subject(), new Subject()];
  const ask = () => {
    asked.push(new Subject());
    return asked.at(-1);
  };
  const heard = (event: string) => (event === 'connection' ? connections : pushes);
  TestBed.configureTestingModule({ providers: [{ provide: NewsSocket, useValue: { ask, heard } }] });
  stream = TestBed.runInInjectionContext(() => new FlashStream());
  stream.start();
});

it('puts a piece of news on top once, also one that a page has brought or that is said again after a refresh', () => {
  answer('2', '1');
  for (const id of ['3', '1', '3']) pushes.next(flash(id));
  expect(ids()).toEqual(['1', '3', '2']);
  stream.start();
  answer('3', '2', '1');
  pushes.next(flash('1'));
  expect(ids()).toEqual(['3', '2', '1']);
});

it('leaves a way on when the first page fails, whatever was pushed meanwhile', () => {
  pushes.next(flash('3'));
  asked[0]?.error(new Error('no answer'));
  expect([ids(), stream.state()]).toEqual([[], 'failed']);
});

it.each([
  ['fills the hole', ['4', '3', '2'], ['4', '3', '2', '1']],
  ['starts anew when it knows none of the newest', ['9', '8'], ['9', '8']],
])('%s after a lost line', (_what, newest, shown) => {
  answer('2', '1');
  connections.next();
  answer(...newest);
  expect(ids()).toEqual(shown);
});
