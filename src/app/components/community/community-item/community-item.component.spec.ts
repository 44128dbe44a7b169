import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { PostService } from '../../../service/posts/post.service';
import type { CommunityArticle } from '../../../../../contract/community/article';
import type { MainMessage } from '../../../../../contract/sockets/main';
import { CommunityItemComponent } from './community-item.component';

const doLike = vi.fn();
const openErrToast = vi.fn();
beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CommonService, useValue: { openErrToast, getLangByPath: (key: string) => key } },
      { provide: CommunityService, useValue: { doLike, isLike: () => false } },
      { provide: HttpService, useValue: {} },
    ],
  });
});
afterEach(() => vi.useRealTimers());

const article = (members: Partial<CommunityArticle> = {}) =>
  ({
    ...{ id: '12', uid: '7', type: '1', title: '0', content: '涨', images: [], video: '0', at: [], comments: [] },
    ...{ nickname: '林和', user_title: [], group_list: [], like: '3', reply: '0', join_group: '1' },
    ...members,
  }) as unknown as CommunityArticle;

function cardOf(members?: Partial<CommunityArticle>) {
  const card = TestBed.createComponent(CommunityItemComponent);
  card.componentRef.setInput('data', TestBed.inject(PostService).takeOne(article(members)));
  card.detectChanges();
  const element = card.nativeElement as HTMLElement;
  const said = () => (card.detectChanges(), element.querySelector('.said')?.textContent?.trim());
  return { said, heart: element.querySelector<HTMLElement>('.heart') as HTMLElement };
}

it('shows a comment of its post as it comes, and none from before', () => {
  const say = (aid: unknown, content: string) =>
    TestBed.inject(EventService).setArticleComment({
      action: 'community_comment',
      extras: [{ aid, content, nickname: '阿杰' }],
    } as MainMessage<'community_comment'>);
  say('12', '早先的');
  const card = cardOf();
  expect(card.said()).toBeUndefined();
  say('13', '别人的');
  expect(card.said()).toBeUndefined();
  say(12, '新的');
  expect(card.said()).toMatch(/阿杰:\s*新的/);
});

it('forgets a quote that is gone', () => {
  const posts = TestBed.inject(PostService);
  const quote = { module: 'community_article', source_id: '3', title: '删掉的', image: '' } as never;
  const post = posts.takeOne(article({ quote }));
  expect(posts.takeOne(article())).toBe(post);
  expect(post.quote).toBeUndefined();
});

it('takes one like in two seconds, and none from outside the group', () => {
  vi.useFakeTimers();
  const { heart } = cardOf();
  heart.click();
  heart.click();
  expect(doLike).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(2000);
  heart.click();
  expect(doLike).toHaveBeenCalledTimes(2);

  cardOf({ id: '14', join_group: '0' }).heart.click();
  expect(doLike).toHaveBeenCalledTimes(2);
  expect(openErrToast).toHaveBeenCalledWith('modal.label.operation');
});
