import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { CommunityService } from './community.service';
import { HttpService } from './http.service';
import { SharePort } from './platform/share.port';

it.each([
  ['<p> 一 &amp; 二</p>', '一 & 二'],
  ['0', '何知夏的帖子'],
  ['<img src="/a.png">', '何知夏的帖子'],
])('shares a post without a title by its words, if it has any, and tells the server: %s', async (content, text) => {
  const post = vi.fn(() => new Subject());
  const share = vi.fn(() => Promise.resolve(true));
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: {} },
      { provide: SharePort, useValue: { share } },
    ],
  });
  const what = { moulde: 'community_article', id: '7', content_type: '1' } as const;
  TestBed.inject(CommunityService).share('0', content, 'https://v.cn/1', '何知夏', what);
  expect(share).toHaveBeenCalledWith({ title: 'Vantorelle', text, url: 'https://v.cn/1' });
  const log = { moulde: 'community_article', target_id: '7', type: '2', group_id: '', content_type: '1' };
  await vi.waitFor(() => expect(post).toHaveBeenCalledWith('?route=common/user_share_action/user_share_log', log));
});

it('counts a quick second tap on collect or follow once, and the next change again', () => {
  const answers: Subject<unknown>[] = [];
  const post = () => {
    const answer = new Subject();
    answers.push(answer);
    return answer;
  };
  const common = { openSuccessToast: vi.fn(), getLangByPath: String };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: common },
      { provide: SharePort, useValue: {} },
    ],
  });
  localStorage.setItem('userinfo', '{"uid":"1","collect_article":"4","attention":"2"}');
  const service = TestBed.inject(CommunityService);
  const succeed = () => {
    for (const answer of answers.splice(0)) {
      answer.next({ errcode: '0' });
      answer.complete();
    }
  };
  const counts = () => [storage.read('userinfo')?.collect_article, storage.read('userinfo')?.attention];

  service.doCollect('9');
  service.doCollect('9');
  service.doAttention('7');
  service.doAttention('7');
  succeed();
  expect(counts()).toEqual(['5', '3']);
  service.cancelCollect('9');
  succeed();
  expect(counts()).toEqual(['4', '3']);
});
