import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { RangedFigures } from './ranged-figures';

it('goes back to the range that is drawn when another one fails, and drops answers to older choices', () => {
  const answers: Record<number, Subject<ApiResponse<string>>> = {};
  const figures = TestBed.runInInjectionContext(
    () => new RangedFigures((range) => (answers[range] = new Subject<ApiResponse<string>>())),
  );
  const answer = (range: number, data: string | null) =>
    answers[range]?.next({ errcode: data ? '0' : '1', msg: '', data });
  const shown = () => {
    TestBed.tick();
    return [figures.range(), figures.state(), figures.data()];
  };
  expect(shown()).toEqual([1, 'loading', undefined]);
  answer(1, 'a week');
  figures.load(3);
  expect(shown()).toEqual([3, 'shown', 'a week']);
  answer(3, null);
  expect(shown()).toEqual([1, 'shown', 'a week']);

  figures.load(2);
  TestBed.tick();
  const late = answers[2];
  figures.load(3);
  TestBed.tick();
  late?.next({ errcode: '0', msg: '', data: 'two weeks' });
  answer(3, 'a month');
  expect(shown()).toEqual([3, 'shown', 'a month']);
});
