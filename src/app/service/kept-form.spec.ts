/*
 * Plays visits to small forms: each opened form is a new instance that finds what an earlier one
 * left in local storage. Typed text is written by an effect, so tests tick before opening the next
 * one, whereas `end` and `goOn` write at once and need no tick.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { UserInfo } from '../../../contract/members/userinfo';
import { storage } from '../utils/storage';
import { KeptForm } from './kept-form';

/**
 * `KeptForm` injects in its field initializers and can't be made outside an injection context.
 */
const opened = () => TestBed.runInInjectionContext(() => new KeptForm());
const open = (name: string) => {
  const form = opened();
  form.begin(name);
  return form;
};
const signIn = (uid: string) => {
  // The tick lets the forms that are still open notice the new writer.
  storage.write('userinfo', { uid } as UserInfo);
  TestBed.tick();
};

beforeEach(() => localStorage.clear());

it('keeps what was typed for the next visit until it is sent, each form by itself', () => {
  const first = open('rating of 5');
  first.set(1, '好');
  TestBed.tick();
  // Setting place 1 alone fills place 0 with ''.
  expect([open('rating of 5').fields(), open('rating of 6').fields()]).toEqual([['', '好'], []]);
  expect(open('rating of 5').work).toBe(first.work);
  first.end();
  expect(open('rating of 5').fields()).toEqual([]);
});

it('keeps of a form that changes something only what differs, and shows next time what it has become', () => {
  const form = open('notice of 5');
  // Equal to the present value, so nothing is kept, and the next visit shows the newer text.
  form.beginWith(['今晚八点']);
  TestBed.tick();
  const other = open('notice of 5');
  other.beginWith(['改到九点']);
  expect(other.fields()).toEqual(['改到九点']);
  other.set(0, '改到九点半');
  TestBed.tick();
  const next = open('notice of 5');
  // '改到九点半' was kept because it differs, and `beginWith` leaves fields that hold something as they
  // are.
  next.beginWith(['取消']);
  expect(next.fields()).toEqual(['改到九点半']);
});

it('names another work once it was emptied', () => {
  const form = open('rating of 5');
  form.set(0, '好');
  TestBed.tick();
  const { work } = form;
  form.set(0, '很好');
  TestBed.tick();
  expect(form.work).toBe(work);
  // With no field filled, `keep` draws a new work id; changing one text to another, as above,
  // doesn't.
  form.set(0, '');
  TestBed.tick();
  expect(form.work).not.toBe(work);
});

it('brings back what was laid aside for something else, as the same work', () => {
  const form = open('live 5');
  form.set(0, '早');
  // `work` is read out as a string here, since the getter would give the new id after `goOn`.
  const [{ work }, message] = [form, form.begun()];
  // No `workId` is passed, so this counts as new work.
  form.goOn({ fields: ['晚'] });
  expect(form.work).not.toBe(work);
  expect(open('live 5').fields()).toEqual(['晚']);
  form.goOn(message);
  expect(form.work).toBe(work);
  expect([open('live 5').work, open('live 5').fields()]).toEqual([work, ['早']]);
});

it('follows fields, switches and lists, and shows each user his own when another signs in above it', () => {
  signIn('7');
  const fields = () => [signal('圈子'), signal(false), signal(['', ''])] as const;
  const [name, isPrivate, questions] = fields();
  opened().follow('circle', [name, isPrivate, questions]);
  isPrivate.set(true);
  // Kept are '', 'true' and the list as JSON; the unchanged name is kept as '' and comes back from
  // its first value.
  questions.set(['为什么？', '']);
  TestBed.tick();

  const afterCrash = fields();
  opened().follow('circle', afterCrash);
  expect(afterCrash.map((field) => field())).toEqual(['圈子', true, ['为什么？', '']]);

  signIn('8');
  // User 8 has nothing kept, so the open form returns to its first values.
  expect([name(), isPrivate(), questions()]).toEqual(['圈子', false, ['', '']]);
  name.set('八号的圈子');
  TestBed.tick();
  signIn('7');
  expect([name(), isPrivate(), questions()]).toEqual(['圈子', true, ['为什么？', '']]);
});
