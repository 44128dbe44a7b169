import { TestBed } from '@angular/core/testing';
import type { Group } from '../../../../../../contract/community/group';
import { HttpService } from '../../../../service/http.service';
import { CircleEditor } from './circle-editor';

const post = vi.fn();
const inAnHour = String(Math.floor(Date.now() / 1000) + 3600);
const none = { sales_payvalue: '0', btime: '0', etime: '0' };
const sale = { sales_payvalue: '50', btime: '1', etime: inAnHour };
const circle = { id: '5', pay_type: '1', cover: 'a.png', description: '旧', payvalue: '60', ...none } as Group;

function editor(): CircleEditor {
  TestBed.configureTestingModule({ providers: [{ provide: HttpService, useValue: { post } }] });
  return TestBed.runInInjectionContext(() => new CircleEditor());
}
const sent = () => post.mock.lastCall?.[1] as Record<string, unknown>;

it('takes over what has changed elsewhere, but for what was touched here', () => {
  const form = editor();
  form.take(circle);
  form.description.set('新');
  form.take({ ...circle, cover: 'b.png', description: '别处', ...sale });
  form.save();
  expect(sent()).toMatchObject({ cover: 'b.png', description: '新', sales_payvalue: '50' });
  form.salesmode.set(false);
  form.take({ ...circle, ...sale, sales_payvalue: '40' });
  form.save();
  expect(sent()).toMatchObject({ sales_payvalue: '0', btime: '0' });
});

it('saves of a promotion what was changed here, and lets it go on', () => {
  const form = editor();
  form.take({ ...circle, ...sale });
  form.etime.set('2099-01-01T00:00');
  form.take({ ...circle, ...sale, sales_payvalue: '40' });
  form.save();
  expect(sent()).toMatchObject({ sales_payvalue: '40', etime: '2099-01-01 00:00:00' });
  form.take(circle);
  form.save();
  expect(sent()).toMatchObject({ sales_payvalue: '40', etime: '2099-01-01 00:00:00' });
});

it('keeps each question by itself', () => {
  const form = editor();
  form.takeQuestions(['一', '二']);
  form.questions.set(['一', '二，改过', '']);
  form.takeQuestions(['一，别处', '二', '三']);
  expect(form.questions()).toEqual(['一，别处', '二，改过', '三']);
  expect(form.isChanged()).toBe(true);
});

it('forgets a price that was typed for a period which has one by now, after its refusal', () => {
  const form = editor();
  form.take({ ...circle, payvalue: '0' });
  form.fees.update((fees) => ({ ...fees, payvalue: '70' }));
  form.take(circle);
  expect(form.fees().payvalue).toBe('70');
  form.take(circle);
  expect(form.fees().payvalue).toBe('');
});
