import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { NewsSocket } from '../../../service/news-socket';
import { EconomicCalendar } from './economic-calendar';

const event = (ID: string, IMPORTANCE: string) => ({ ID, IMPORTANCE, EVENT_TIME: '', COUNTRY: '', EVENT_DESC: ID });
const answerOf = (...data: object[]): ApiResponse<object[]> => ({ errcode: '0', msg: '', data });

let asked: Subject<ApiResponse<object[]>>[];
let calendar: EconomicCalendar;
const ids = () => calendar.rows().map(({ id }) => id);

beforeEach(() => {
  asked = [];
  const ask = () => {
    asked.push(new Subject());
    return asked.at(-1);
  };
  TestBed.configureTestingModule({ providers: [{ provide: NewsSocket, useValue: { load: ask, heard: () => NEVER } }] });
  calendar = TestBed.runInInjectionContext(() => new EconomicCalendar());
  calendar.selectCalendarType('event');
  asked[0]?.next(answerOf(event('a', '3'), event('b', '1')));
});

it('keeps the rows of the day before, dimmed, until the new ones are there, and takes no answer of an older question', () => {
  calendar.selectMenu(31);
  calendar.selectMenu(32);
  expect([ids(), calendar.isOld()]).toEqual([['a', 'b'], true]);
  asked[1]?.next(answerOf(event('late', '1')));
  expect(ids()).toEqual(['a', 'b']);
  asked[2]?.next(answerOf(event('c', '1')));
  expect([ids(), calendar.isOld()]).toEqual([['c'], false]);
});

it('puts a way on in place of the rows of another day when a question fails', () => {
  calendar.selectMenu(31);
  asked[1]?.error(new Error('no answer'));
  expect([ids(), calendar.state()]).toEqual([[], 'failed']);
});

it('draws rows as what they were asked for, and each kind has a switch of its own', () => {
  calendar.toggle();
  expect(ids()).toEqual(['a']);
  calendar.selectCalendarType('holiday');
  expect(calendar.rows().map(({ kind }) => kind)).toEqual(['event', 'event']);
  calendar.selectCalendarType('event');
  expect(ids()).toEqual(['a']);
});
