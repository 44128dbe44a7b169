import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import type { ArticleDraft } from '../../../../../contract/community/draft';
import { HttpService } from '../../../service/http.service';
import { ArticleSettings } from './article-settings';
import { LongArticle } from './long-article';

const draft = {
  id: '7',
  type: '2',
  title: '标题',
  content: '<p>正文</p>',
  image: [],
  permissions_type: '1',
  payvalue: '',
  support_preview: '1',
  ext: { group: '[]', vote: '{}', order: '', paid_reading: '1' },
} as unknown as ArticleDraft;
const post = vi.fn((_address: string, _body: object) => of({ errcode: '0', data: draft }));

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      LongArticle,
      ArticleSettings,
      { provide: ElementRef, useValue: new ElementRef(document.body) },
      { provide: HttpService, useValue: { post } },
      { provide: ActivatedRoute, useValue: { snapshot: { queryParams: { draftId: '7' } } } },
    ],
  }),
);

it.each([
  ['1', '[]', '1'],
  ['2', '[]', '2'],
  ['2', '[{"id":"3","name":"圈"}]', '3'],
  ['3', '[]', '1'],
])('keeps the readers "%s" of an article in the circles %s as "%s"', (before, group, after) => {
  const article = TestBed.inject(LongArticle);
  article.restore({ ...draft, permissions_type: before, ext: { ...draft.ext, group } });
  expect(article.saved()).toMatchObject({ permissions_type: after, ext: { paid_reading: '1' } });
});

it('sells at a whole price, and at the last one when that is none', async () => {
  const settings = TestBed.inject(ArticleSettings);
  expect(settings.payment_reading()).toBe('1');
  const sold = async (price: string) => {
    settings.payment_reading.set(price);
    await settings.publish();
    return (post.mock.lastCall?.[1] as { payvalue?: string }).payvalue;
  };
  expect([await sold('12.5'), await sold('dear'), await sold('-2.5'), await sold('')]).toEqual(['13', '13', '-2', '0']);
  settings.paid_reading.set(false);
  expect(await sold('5')).toBeUndefined();
});
