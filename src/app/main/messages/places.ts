import { inject, Injectable } from '@angular/core';
import type { CommunityMessage } from '../../../../contract/common/message';
import { type OpenedUser, UserPages } from '../../components/people/user-pages';
import { CommonService } from '../../service/common.service';

/** What a notice can lead to: the person or the thing that it tells of, a page of the circle, or one's own orders. */
export type Place = 'home' | 'post' | 'answer' | 'orders' | 'circle' | 'ratings' | 'audit' | 'members';

/** What a notice says of its places. Those that its kind has nothing to do with may be missing. */
export type Told = OpenedUser &
  Partial<Pick<CommunityMessage, 'article_id' | 'answer_id' | 'group_id' | 'getid' | 'pay_type'>>;

const fullscreen = { needlogin: false, fullscreen: true };

/** Opens what a notice is about. What is gone by then says so itself. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly common = inject(CommonService);
  private readonly userPages = inject(UserPages);

  private readonly pages: Record<Place, (notice: Told) => void> = {
    // From here also the accounts of institutions lead to a person.
    home: (sender) => this.userPages.gotoUserHome({ ...sender, institution: null }),
    post: ({ article_id }) =>
      this.common.gotoDetail(`community/detail/${article_id}`, null, this.named('ucenter.label.details')),
    answer: ({ answer_id }) => this.common.gotoDetail(`qa/answer-detail/${answer_id}`),
    orders: () => this.common.gotoDetail('tabs/ucenter/my-order', null, this.named('ucenter.text.myOrders')),
    circle: ({ group_id: id = '' }) => this.common.gotoDetail('group-detail-new', { id }, fullscreen),
    ratings: ({ group_id: id = '' }) =>
      this.common.gotoDetail('group-detail-new', { id, activeColumn: 'comment' }, fullscreen),
    audit: ({ group_id: groupId = '', getid: create_uid = '' }) =>
      this.common.gotoDetail(
        'group-audit',
        { groupId, create_uid },
        { ...fullscreen, ...this.named('ucenter.label.CircleManagement') },
      ),
    members: ({ group_id: groupId = '', getid: create_uid = '', pay_type = '' }) =>
      this.common.gotoDetail(
        'member-management',
        { groupId, create_uid, pay_type },
        { needlogin: false, ...this.named('ucenter.label.MemberManagement') },
      ),
  };

  open(place: Place | undefined, notice: Told): void {
    if (place) this.pages[place](notice);
  }

  private named(key: string): { name: string } {
    return { name: this.common.getLangByPath(key) };
  }
}
