import { QuestionLine } from './question-line';

let said: string[];
let line: QuestionLine<string, string>;
let heard: string[];

const ask = (question: string) =>
  line.ask(question).subscribe({
    next: (answer) => heard.push(`${question}: ${answer}`),
    error: () => heard.push(`${question}: failed`),
  });

beforeEach(() => {
  vi.useFakeTimers();
  said = [];
  heard = [];
  line = new QuestionLine((asked) => said.push(asked));
  line.connect();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('says one question at a time and hands each answer to who has asked', () => {
  ask('page 1');
  ask('page 2');
  expect(said).toEqual(['page 1']);
  line.answer('first');
  line.answer('second');
  expect(heard).toEqual(['page 1: first', 'page 2: second']);
});

it('fails after fifteen seconds, and the late answer belongs to nobody', () => {
  ask('Monday');
  vi.advanceTimersByTime(14_000);
  ask('Tuesday');
  vi.advanceTimersByTime(1000);
  expect(said).toEqual(['Monday', 'Tuesday']);
  line.answer('rows of Monday');
  line.answer('rows of Tuesday');
  expect(heard).toEqual(['Monday: failed', 'Tuesday: rows of Tuesday']);
});

it('asks a server on the same machine also without a network, and soon says when there is none', () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  ask('here');
  line.answer('found');
  line.disconnect();
  ask('far away');
  vi.advanceTimersByTime(3000);
  expect(heard).toEqual(['here: found', 'far away: failed']);
});

it('gives the answer for somebody who has left to nobody else', () => {
  ask('gone').unsubscribe();
  ask('here');
  expect(said).toEqual(['gone']);
  line.answer('for the gone');
  line.answer('for the other');
  expect(heard).toEqual(['here: for the other']);
});

it('says nothing while the line is down, and asks again only what was not answered', () => {
  ask('answered');
  line.answer('yes');
  ask('lost');
  line.disconnect();
  ask('waiting');
  expect(said).toEqual(['answered', 'lost']);
  line.connect();
  line.answer('found');
  expect(said).toEqual(['answered', 'lost', 'lost', 'waiting']);
  line.disconnect();
  vi.advanceTimersByTime(20_000);
  line.connect();
  expect(said).toHaveLength(4);
  expect(heard).toEqual(['answered: yes', 'lost: found', 'waiting: failed']);
});
