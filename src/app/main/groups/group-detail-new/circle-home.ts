import { computed, inject, signal } from '@angular/core';
import { defer, map, type Observable, of, shareReplay, tap } from 'rxjs';
import type { GroupDetailResponse, GroupMember, GroupOwnerLevel } from '../../../../../contract/community/group';
import type { ApiResponse } from '../../../../../contract/define';
import type { GroupChatLink } from '../../../../../contract/wchat/circle-chat';
import { CommonService } from '../../../service/common.service';
import { type Circle, Circles, isClosedCircle } from '../../../service/groups/circles';
import { MembershipChanges } from '../../../service/groups/membership-changes';
import { isFeeBased, lowestPrice } from '../../../service/groups/prices';
import { HttpService } from '../../../service/http.service';
import { postsFrom } from '../../../service/posts/post-list';
import type { Post } from '../../../service/posts/post.service';
import { watch } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import type { PagedList } from '../../../utils/paged-list';
import { plainText } from '../../../utils/plain-text';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { upToDate } from '../../../utils/up-to-date';
import { noPosts } from './columns';

type Detail = ApiResponse<GroupDetailResponse, { alert: string }>;

const shownMembers = 6;
const shownNotices = 2;

/** What the address says of a circle that no list has shown yet: a first guess. */
export interface Guess {
  joined?: string;
  cover?: string;
  payvalue?: string;
}

/** All that the home of a circle shows around its lists, and the preview posts, which come with it. */
export class CircleHome {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');
  private readonly found = signal<Circle | undefined>(undefined);
  private answer?: Observable<Detail>;
  private after?: () => void;

  readonly groupData = watch(this.found);
  readonly groupMember = signal<readonly GroupMember[]>([]);
  readonly groupNotice = signal<readonly { id: string; content: string }[]>([]);
  /** Null when there is none, undefined until that is known. */
  readonly groupChatDetail = signal<GroupChatLink | null | undefined>(undefined);
  readonly owner_level = signal<GroupOwnerLevel | null>(null);
  /** What stands in the page's place until there is a circle. */
  readonly detail = new SingleRecord(() =>
    this.ask().pipe(tap({ next: (answer) => this.take(answer), error: () => (this.after = undefined) })),
  );

  readonly isOwner = computed(() => !!this.userinfo()?.uid && this.groupData()?.create_uid === this.userinfo()?.uid);
  readonly isGuest = computed(() => !this.userinfo());
  readonly isMember = computed(() => (this.groupData()?.joined ?? this.guess.joined) === '1');
  readonly previewFlag = computed(() => {
    const circle = this.groupData();
    return !this.isMember() && (circle ? isFeeBased(circle) : Number(this.guess.payvalue) > 0);
  });
  /** The reader may not see its posts. */
  readonly isClosed = computed(() => {
    const circle = this.groupData();
    return !!circle && !this.isMember() && isClosedCircle(circle);
  });
  readonly min_value_tojoin = computed(() => {
    const circle = this.groupData();
    return circle && isFeeBased(circle) ? lowestPrice(circle) : undefined;
  });
  /** The reader's role, while it still has tasks for him. */
  readonly unfinished = computed(() => {
    const role = this.owner_level();
    return role && !role.is_finish && this.isMember() ? role : undefined;
  });

  readonly groupPreview: PagedList<Post>;

  constructor(
    readonly groupId: string,
    private readonly guess: Guess,
    private readonly answered: () => void,
  ) {
    this.found.set(this.circles.find(groupId));
    whenUserChanges(() => {
      this.groupChatDetail.set(undefined);
      this.owner_level.set(null);
      this.init();
    });
    // What was said to its members goes with him, and so does the way into their chat.
    listening()(inject(MembershipChanges), ({ id, isMember }) => {
      if (id !== groupId || isMember) return;
      this.groupNotice.set([]);
      this.groupChatDetail.update((chat) => chat && { ...chat, join_in: '0' });
    });
    this.groupPreview = postsFrom(
      (page) => (page > 1 ? of(noPosts) : defer(() => this.answer ?? this.ask()).pipe(map(previewOf))),
      { arrange: (posts) => (posts.length ? posts : [...this.groupPreview.items()]) },
    );
  }

  /** `after` runs once there is a good answer. */
  init(after?: () => void): void {
    this.after = after ?? this.after;
    this.detail.load();
    if (this.groupPreview.state() !== 'waiting') this.groupPreview.start();
  }

  private ask(): Observable<Detail> {
    const request = this.http.post('?route=community/group/get_detail_group', { group_id: this.groupId });
    this.answer = request.pipe(upToDate(), shareReplay(1));
    return this.answer;
  }

  private take({ errcode, msg, data, extras }: Detail): void {
    if (extras?.alert) this.common.openSuccessToast(extras.alert);
    const after = this.after;
    this.after = undefined;
    if (errcode !== '0' || msg !== 'success' || !data) return;
    this.show(data);
    this.answered();
    after?.();
  }

  /** A later answer without members or notices leaves those that are shown. */
  private show(detail: GroupDetailResponse): void {
    const { group_detail, group_member, group_notice, wchat_group, owner_level } = detail;
    this.found.set(this.circles.takeOne(group_detail));
    if (group_member.length) this.groupMember.set(group_member.slice(0, shownMembers));
    if (group_notice.length) {
      const notices = group_notice.slice(0, shownNotices);
      this.groupNotice.set(notices.map(({ id, content }) => ({ id, content: plainText(content) })));
    }
    this.groupChatDetail.set(wchat_group);
    this.owner_level.set(owner_level);
  }
}

const previewOf = (answer: Detail) => ({ ...answer, data: answer.data?.group_preview ?? null });
