import { inject, Injectable } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import type { CommunityArticle } from '../../../contract/community/article';
import type { ApiResponse } from '../../../contract/define';
import type { UserInfo } from '../../../contract/members/userinfo';
import { APP_MODE } from '../utils/constants';
import { firstCharacters, wordsOf } from '../utils/plain-text';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import type { LikeType } from './event-payloads';
import { EventService } from './event.service';
import { HttpService } from './http.service';
import { LikeLists } from './like-lists';
import { judgeDeviceType, sendToHost } from './platform/host-bridge';
import { SharePort } from './platform/share.port';

type Counter = keyof Pick<UserInfo, 'attention' | 'collect_article' | 'collect_edu_course'>;
const done = { code: '0', msg: 'success' } as const;

interface Shared {
  moulde: 'community_article' | 'news_article' | 'qa_answer';
  id: string;
  content_type: string;
}

/** What changes something that other open pages show: it calls the server, keeps the phone in step and tells them all. */
@Injectable({ providedIn: 'root' })
export class CommunityService extends LikeLists {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly sharePort = inject(SharePort);
  private readonly running = new Set<string>();

  /** Resolves to whether it worked, for whom that matters; so does `cancelAttention`. */
  doAttention(uid: string, followed?: () => void): PromiseLike<boolean> {
    return this.changeOnce(`author ${uid}`, this.http.post('?route=community/attention/do_attention', { uid }), () => {
      this.count('attention', 1);
      this.events.setAttention({ ...done, method: 'attention', uid });
      this.say('community.resMsg.follow_successfully');
      followed?.();
    });
  }

  cancelAttention(uid: string, unfollowed?: () => void): PromiseLike<boolean> {
    return this.changeOnce(`author ${uid}`, this.http.post('?route=community/attention/del_attention', { uid }), () => {
      this.count('attention', -1);
      this.events.setAttention({ ...done, method: 'cancel_attention', uid });
      this.say('community.resMsg.Canceled');
      unfollowed?.();
    });
  }

  doCollect(aid: string): void {
    this.changeOnce(`post ${aid}`, this.http.post('?route=community/collect/do_collect', { aid }), () => {
      this.count('collect_article', 1);
      this.say('education.resMsg.collectionSuccessful');
      this.events.setCollect({ ...done, module: 'community', method: 'collect', aid });
    });
  }

  cancelCollect(aid: string): void {
    this.changeOnce(`post ${aid}`, this.http.post('?route=community/collect/del_collect', { aid }), () => {
      this.count('collect_article', -1);
      this.say('community.resMsg.Canceled');
      this.events.setCollect({ ...done, module: 'community', method: 'cancel_collect', aid });
    });
  }

  /** Resolves to whether it worked, and so does `cancelCollectCourse`. */
  doCollectCourse(course_id: string): PromiseLike<boolean> {
    return this.changeOnce(`course ${course_id}`, this.http.post('?route=edu/course/collect', { course_id }), () => {
      this.count('collect_edu_course', 1);
      this.say('education.resMsg.collectionSuccessful');
      this.events.setCollectCourse({ ...done, method: 'collect_edu_course', course_id });
    });
  }

  cancelCollectCourse(course_id: string): PromiseLike<boolean> {
    return this.changeOnce(`course ${course_id}`, this.http.post('?route=edu/course/uncollect', { course_id }), () => {
      this.count('collect_edu_course', -1);
      this.say('community.resMsg.Canceled');
      this.events.setCollectCourse({ ...done, method: 'cancel_collect_edu_course', course_id });
    });
  }

  uninterested(aid: string): void {
    this.afterSuccess(this.http.post('?route=community/article/uninterested', { aid }), () =>
      this.events.setUninterested({ ...done, aid }),
    );
  }

  doLike(type: LikeType, id: string): void {
    if (!type || !id) return;
    this.afterSuccess(this.http.post('?route=common/user_action/do_like', { target_id: id, like_type: type }), () => {
      this.setLike(type, id);
      this.events.setLike({ ...done, method: 'like', type, target_id: id });
    });
  }

  cancelLike(type: LikeType, id: string): void {
    if (!type || !id) return;
    this.afterSuccess(this.http.post('?route=common/user_action/del_like', { target_id: id, like_type: type }), () => {
      this.removeLike(type, id);
      this.events.setLike({ ...done, method: 'del_like', type, target_id: id });
    });
  }

  deleteArticle(aid: string): void {
    const request = () => this.http.post('?route=community/article/delete_article', { aid });
    this.deleteAfterAsking(this.deletionOf(aid), request, () => this.events.setDeleteArticle({ ...done, aid }));
  }

  /** For the question pages; `deleteQuestion` does the same for a creator's own lists. */
  deleteQa(id: string): void {
    const request = () => this.http.post('?route=qa/question/do_delete', { id });
    this.deleteAfterAsking(this.common.getLangByPath('community.text.deleteQuestion'), request, () =>
      this.events.setQaEvent({ ...done, type: 'question-del', aid: id }),
    );
  }

  deleteQuestion(id: string): void {
    const request = () => this.http.post('?route=qa/question/do_delete', { id });
    this.deleteAfterAsking(this.deletionOf(id), request, () => this.events.setDeleteQuestion({ ...done, id }));
  }

  deleteAnswer(id: string): void {
    const request = () => this.http.post('?route=qa/answer/do_delete', { id });
    this.deleteAfterAsking(this.deletionOf(id), request, () => this.events.setDeleteAnswer({ ...done, id }));
  }

  deleteCourse(id: string): void {
    const request = () => this.http.post('?route=edu/course/do_delete', { id });
    this.deleteAfterAsking(this.deletionOf(id), request, () => this.events.setDeleteCourse({ ...done, id }));
  }

  /** Takes a column off the home tab, as after leaving its group. */
  updateChannel(module: string, code: string): void {
    const menus = storage.read('menus');
    if (!menus.length) return;
    const data = menus.filter((column) => column.module !== module || column.code !== code);
    storage.write('menus', data);
    this.events.setEditColunms({ ...done, method: 'change', data });
  }

  /** With `item` the server hears of what was really shared. */
  share(title: string, content: string, url: string, nickname: string, item?: Shared): void {
    if (!url) return;
    const data = { title: 'Vantorelle', text: this.shareText(title, content, nickname), url };
    const isHosted = APP_MODE === 'H5' && judgeDeviceType().isAndroid;
    if (isHosted && sendToHost('share', data)) return;
    void this.sharePort.share(data).then((isShared) => isShared && item && this.tellShared(item));
  }

  /** The same; `shared` runs when the server has counted it. */
  userShare(title: string, content: string, url: string, nickname: string, item: Shared, shared?: () => void): void {
    if (!url) return;
    const data = { title: 'Vantorelle', text: this.shareText(title, content, nickname), url };
    if (judgeDeviceType().isAndroid && sendToHost('share', data)) return;
    void this.sharePort.share(data).then((isShared) => isShared && this.tellShared(item, shared));
  }

  gotoQuoteDetail({ quote }: Pick<CommunityArticle, 'quote'>): void {
    if (!quote?.source_id) return;
    const open = (path: string, name: string) => this.common.gotoDetail(path, null, { name });
    const detail = this.common.getLangByPath('common.pageTitle.detail');
    const id = quote.source_id;
    if (quote.module === 'news_aritcle') open(`tabs/news/detail/${id}`, detail);
    if (quote.module === 'community_article') open(`community/detail/${id}`, detail);
    if (quote.module === 'qa_question') {
      const page = quote.question_type === '1' ? 'question-details-my' : 'question-details';
      open(`qa/${page}/${id}`, this.common.getLangByPath('common.pageTitle.questionDetail'));
    }
    const fullscreen = { needlogin: false, fullscreen: true };
    if (quote.module === 'edu_course') this.common.gotoDetail(`tabs/education/course-home/${id}`, null, fullscreen);
    if (quote.module === 'live_arrangement') {
      const isLive = !!quote.live_url || isBetween(Date.now(), Number(quote.btime) * 1000, Number(quote.etime) * 1000);
      if (isLive) this.common.gotoDetail(`education/live/live-room/${quote.rid}`, null, fullscreen);
      else open(`tabs/education/live/detail/${id}`, '详情');
    }
  }

  private tellShared({ id: target_id, ...item }: Shared, shared?: () => void): void {
    const log = { ...item, group_id: '', type: '2', target_id };
    this.afterSuccess(this.http.post('?route=common/user_share_action/user_share_log', log), shared);
  }

  /** A second tap before the answer would ask for the same again, and be counted again. */
  private changeOnce(what: string, request: Observable<ApiResponse>, react: () => void): PromiseLike<boolean> {
    if (this.running.has(what)) return Promise.resolve(false);
    this.running.add(what);
    return new Promise((resolve) => {
      const ended = finalize<ApiResponse>(() => {
        this.running.delete(what);
        resolve(false);
      });
      this.afterSuccess(request.pipe(ended), () => {
        react();
        resolve(true);
      });
    });
  }

  private afterSuccess(request: Observable<ApiResponse>, react?: () => void): void {
    request.subscribe({ next: ({ errcode }) => errcode === '0' && react?.(), error: () => undefined });
  }

  private deleteAfterAsking(question: string, request: () => Observable<ApiResponse>, publish: () => void): void {
    this.common.openConfirm(question, () =>
      this.afterSuccess(request(), () => {
        this.say('shop.label.delSuccess');
        publish();
      }),
    );
  }

  private deletionOf(id: string): string {
    return `${this.common.getLangByPath('community.text.deleteArc')}[${id}]`;
  }

  private say(key: string): void {
    this.common.openSuccessToast(this.common.getLangByPath(key));
  }

  /** The stored counters are texts. */
  private count(counter: Counter, step: 1 | -1): void {
    const user = storage.read('userinfo');
    if (!user) return;
    const count = Math.max(0, (Number(user[counter]) || 0) + step);
    storage.write('userinfo', { ...user, [counter]: String(count) });
  }

  private shareText(title: string, content: string, nickname: string): string {
    if (title && title !== '0') return title;
    const beginning = firstCharacters(wordsOf(content), 12);
    if (beginning) return beginning;
    const own = storage.read('userinfo')?.nickname;
    return own ? `来自${own}的分享` : `${nickname}的帖子`;
  }
}

const isBetween = (value: number, from: number, to: number) => from < value && value < to;
