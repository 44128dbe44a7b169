import { TestBed } from '@angular/core/testing';
import { KeptForm } from './kept-form';

it('keeps what was typed for the next visit until it is sent, each form by itself', () => {
  localStorage.clear();
  const open = (name: string) => {
    const form = TestBed.runInInjectionContext(() => new KeptForm());
    form.begin(name);
    return form;
  };
  const first = open('rating of 5');
  first.set(1, '好');
  TestBed.tick();
  expect([open('rating of 5').fields(), open('rating of 6').fields()]).toEqual([['', '好'], []]);
  first.end();
  expect(open('rating of 5').fields()).toEqual([]);
});
