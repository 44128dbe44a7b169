import { TestBed } from '@angular/core/testing';
import { AnswerDraft } from './answer-draft';

const [picture, other] = ['<p><img src="/upload/1.webp"></p>', '<p><img src="/upload/2.webp"></p>'];

it.each([
  ['nothing', '<p>一</p>', '<p>一，改过</p>', '<p>一，改过</p>'],
  ['a word', '<p>一二</p>', '<p>一，改过</p>', '<p>一，改过</p><p>一二</p>'],
  ['only a picture', `<p>一</p>${picture}`, '<p>一，改过</p>', `<p>一，改过</p><p>一</p>${picture}`],
  ['another picture', `<p>一</p>${picture}`, `<p>一</p>${other}`, `<p>一</p>${other}<p>一</p>${picture}`],
])('loses neither text when %s was added to an answer that another phone has changed', (_, own, present, both) => {
  const draft = TestBed.runInInjectionContext(() => new AnswerDraft('7'));
  draft.begin({ id: '1', content: '<p>一</p>', is_visit: '0' });
  expect(draft.takeIn({ content: present }, own)).toBe(true);
  expect(draft.content()).toBe(both);
});
