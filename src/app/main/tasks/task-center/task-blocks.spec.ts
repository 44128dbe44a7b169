import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { HttpService } from '../../../service/http.service';
import { TaskBlocks } from './task-blocks';

it("keeps today's points when an answer from before the sign-in comes late", () => {
  const scores: Subject<unknown>[] = [];
  const post = (route: string) => {
    if (!route.endsWith('my_score')) return NEVER;
    const score = new Subject();
    scores.push(score);
    return score;
  };
  TestBed.configureTestingModule({
    providers: [{ provide: HttpService, useValue: { post, getUserinfo: () => ({ uid: '7' }) } }],
  });
  const blocks = TestBed.inject(TaskBlocks);
  blocks.load();
  blocks.load();
  const answer = (score: Subject<unknown> | undefined, current_score: number) =>
    score?.next({ errcode: '0', msg: '', data: { current_score } });
  answer(scores[1], 50);
  answer(scores[0], 40);
  expect(blocks.current_score()).toBe(50);
});
