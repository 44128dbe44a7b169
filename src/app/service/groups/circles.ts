import { inject, Injectable } from '@angular/core';
import type { DialogAnswer } from '../common-dialogs';
import { finalize, type Observable } from 'rxjs';
import type { Group, GroupDissolutionTerms, GroupQuestion } from '../../../../contract/community/group';
import type { ApiResponse } from '../../../../contract/define';
import { whenOnline } from '../../utils/coming-back';
import { grouped } from '../../utils/grouped';
import { noteDeed } from '../../utils/up-to-date';
import { CommonService } from '../common.service';
import { CommunityService } from '../community.service';
import type { TakeEvent } from '../event-payloads';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';
import { type Shared, SharedRecords, taking } from '../shared-records';
import { UcenterService } from '../ucenter.service';
import { MembershipChanges } from './membership-changes';
import { isFeeBased, isFull } from './prices';

export type Circle = Group & Shared;

/** What a circle is to somebody who is no member. */
const outside = { joined: '0', is_admin: '0', accept_notice: '0', top: '0', ban_end: '0', apply_number: '0' } as const;
const institutionGid = '30';
const whyNotOpen = {
  '0': 'community.group.tips.circle_auditing_wait',
  '1': '',
  '2': 'community.group.tips.circle_has_been_disbanded',
  '3': '',
};

/** Key of what stands in the place of joining; "" when one can join. */
export function whyNotJoin(circle: Group): string {
  if (circle.joined === '1') return 'community.group.label.has_join';
  if (circle.apply_status === '0') return 'community.text.checking';
  return whyNotOpen[circle.status] || (isFull(circle) ? 'community.group.tips.full' : '');
}

/** Only its members read its posts. */
export const isClosedCircle = ({ pay_type, privacy_type }: Pick<Group, 'pay_type' | 'privacy_type'>): boolean =>
  pay_type === '1' || privacy_type !== 'public';

/**
 * The circles of all open lists and pages, one record for each, and what a reader does with them: joining, leaving,
 * dissolving, with their questions and messages. Everybody who shows a circle agrees by itself.
 *   load: (page) => this.http.post('?route=community/group/get', { page, … }).pipe(taking(this.circles.take))
 */
@Injectable({ providedIn: 'root' })
export class Circles {
  private readonly changes = inject(MembershipChanges);
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly records = new SharedRecords<Circle>(({ id }) => id);
  /** Circles that the reader is just joining or leaving. */
  private readonly busy = new Set<string>();

  constructor() {
    this.events.getTakeEvent().subscribe(({ page, data }) => {
      const isApplication = page === 'article-list' || page === 'group-detail';
      if (isApplication && data?.code === 'attention' && data.id) this.set(data.id, { apply_status: '0' });
    });
    // He was let in or muted, it was approved or dissolved: whoever shows it follows.
    this.events.getNewNotice().subscribe(({ group_id }) => {
      if (!group_id) return;
      noteDeed();
      this.renew(group_id);
    });
    let reader = this.http.getUserinfo()?.uid;
    this.events.nextAuthorize().subscribe(({ type, data }) => {
      const present = type === 'login' ? data?.uid : undefined;
      if (reader && reader !== present) this.forgetReader();
      reader = present;
    });
    whenOnline(() => this.renewWaiting());
  }

  readonly take = (groups: readonly Group[]): Circle[] => groups.map(this.takeOne);

  readonly takeOne = (group: Group): Circle => {
    const before = this.find(group.id)?.joined;
    const circle = this.records.take(group);
    if (before && before !== circle.joined) this.tell(circle, true);
    return circle;
  };

  find(id: string): Circle | undefined {
    return this.records.find(id);
  }

  /** What the reader has done with it, or set there. */
  set(id: string, members: Partial<Group>): void {
    this.records.set((circle) => circle.id === id, members);
  }

  isOwner({ create_uid }: Pick<Group, 'create_uid'>): boolean {
    return !!create_uid && this.http.getUserinfo()?.uid === create_uid;
  }

  /** Its home, unless it has none yet or no more: what is known of that may be old, so the server is asked. */
  open(circle: Group): void {
    if (!whyNotOpen[circle.status]) this.openHome(circle);
    else this.once(circle.id, this.ask(circle.id), (groups) => this.openKnown(groups?.[0] ?? circle));
  }

  /** Asks for it anew when anybody shows it; not while the reader's own deed is on its way, which is no news to him. */
  renew(id: string): void {
    if (this.find(id) && !this.busy.has(id)) this.ask(id).subscribe({ error: () => undefined });
  }

  /** Where one joins it, free or paid. */
  openJoining(id: string): void {
    const name = this.common.getLangByPath('community.group.button.join_circle');
    this.common.gotoDetail(`/payment/pay-to-join-group/${id}`, null, { needlogin: true, name });
  }

  /** Asks the questions of a free circle; a paid one is joined on its own page. `code` names who else hears of it. */
  join(circle: Circle, code = ''): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (isFull(circle)) this.common.openWarningToast(this.text('community.group.tips.full'));
    else if (isFeeBased(circle)) this.openJoining(circle.id);
    else {
      const { id } = circle;
      this.once(id, this.http.post('?route=community/group/get_questions', { group_id: id }), (questions) => {
        if (questions) void this.askQuestions(id, questions, code);
      });
    }
  }

  /** He has paid, and is in at once. The server may have told his phones already. */
  enter(circle: Circle): void {
    if (circle.joined !== '1')
      this.set(circle.id, { joined: '1', accept_notice: '1', join_number: String(Number(circle.join_number) + 1) });
    this.tell(circle);
  }

  leave(circle: Circle): void {
    const { id, join_number } = circle;
    const question = this.text('community.group.tips.sure_out_circle');
    const rule = isFeeBased(circle) ? `\n${this.text('community.group.tips.refund_on_leaving')}` : '';
    const request = this.http.post('?route=community/group/kick_out_member', { group_id: id });
    this.confirm(question + rule, id, request, (answer) => {
      this.set(id, { ...outside, join_number: String(Math.max(0, Number(join_number) - 1)) });
      this.tell(circle);
      const refunded = Number(answer?.refunded) || 0;
      const said = refunded ? 'community.group.tips.hasLeftWithRefund' : 'community.group.tips.hasLeftCircle';
      this.common.openSuccessToast(this.text(said).replace('{{value}}', grouped(refunded)));
      this.communityService.updateChannel('group', id);
    });
  }

  /** The question says first what it means for everybody's coins. */
  dissolve({ id }: Circle): void {
    const terms = this.http.post('?route=community/group/dissolution_terms', { group_id: id });
    this.once(`terms ${id}`, terms, (known) => known && this.dissolveOn(id, known));
  }

  /** One circle, whatever its state; none when there is no such one. */
  ask(id: string): Observable<ApiResponse<Circle[]>> {
    const query = { page: '1', pageSize: '1', sort_type: 'new', group_id: id };
    return this.http.post('?route=community/group/get', query).pipe(taking(this.take));
  }

  private dissolveOn(id: string, { members, refunded, income, pledge }: GroupDissolutionTerms): void {
    const line = (key: string, value: string) =>
      Number(value) ? this.text(key).replace('{{value}}', grouped(value)) : '';
    const question = [
      this.text('community.group.tips.sure_dissolved_circle'),
      line('community.group.tips.dissolved_members', members),
      line('community.group.tips.dissolved_refunds', refunded),
      line('community.group.tips.dissolved_income', income),
      line('community.group.tips.dissolved_pledge', pledge),
    ];
    const request = this.http.post('?route=community/group/dissolution', { group_id: id });
    this.confirm(question.filter(Boolean).join('\n'), id, request, () => {
      this.set(id, { ...outside, status: '2' });
      const circle = this.find(id);
      if (circle) this.tell(circle);
      this.communityService.updateChannel('group', id);
      this.common.openSuccessToast(this.text('community.resMsg.circleDissolved'));
      this.events.setRefrishLastPage({ msg: 'success', type: 'group/dissolution' });
    });
  }

  /** The next one is in none of his circles, until the server says so. */
  private forgetReader(): void {
    const left = this.records.all().filter(({ joined }) => joined === '1');
    this.records.set(() => true, { ...outside, apply_status: '1' });
    for (const circle of left) this.announce(circle, true);
  }

  /** What was decided while the phone heard nothing. */
  private renewWaiting(): void {
    const waits = ({ status, apply_status }: Circle) => status === '0' || apply_status === '0';
    for (const { id } of this.records.all().filter(waits)) this.renew(id);
  }

  private openKnown(circle: Group): void {
    const reason = whyNotOpen[circle.status];
    if (reason) this.common.openWarningToast(this.common.getLangByPath(reason));
    else this.openHome(circle);
  }

  private openHome({ id, joined, cover, payvalue, privacy_type }: Group): void {
    const query = { id, joined, cover: encodeURIComponent(cover), payvalue, privacy_type };
    this.common.gotoDetail('group-detail-new', query, { fullscreen: true });
  }

  private async askQuestions(id: string, questions: GroupQuestion[], code: string): Promise<void> {
    if (this.http.getUserinfo()?.gid === institutionGid) {
      this.common.openSuccessToast(this.text('common.error.introductCannotJoinQ'));
      return;
    }
    const { GroupJoinPage } = await import('../../modal/group-join/group-join.page');
    const options = { component: GroupJoinPage, componentProps: { data: { id, questions } } };
    await this.common.openModal(
      { ...options, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }: DialogAnswer<{ errcode: string }>) => data?.errcode === '0' && this.tellOfApplication(id, code),
    );
  }

  private tellOfApplication(id: string, code: string): void {
    const event = { code: '0', type: 'root', data: { code: 'attention', id } } as const;
    const pages: TakeEvent['page'][] = code === 'attention' ? ['article-list', 'group-detail'] : ['group-detail'];
    for (const page of pages) this.events.setTakeEvent({ ...event, page });
  }

  private announce(circle: Circle, isNews: boolean): void {
    this.changes.next({ id: circle.id, isMember: circle.joined === '1', isClosed: isClosedCircle(circle), isNews });
  }

  private tell(circle: Circle, isNews = false): void {
    this.announce(circle, isNews);
    // What was paid may have come back, or have been paid.
    if (isFeeBased(circle)) this.ucenterService.updateUserinfo();
  }

  private confirm<Data>(
    question: string,
    id: string,
    request: Observable<ApiResponse<Data>>,
    react: (data: Data | null) => void,
  ): void {
    const header = this.text('chat.text.hint');
    this.common.openConfirm(question, () => this.once(id, request, react), undefined, undefined, undefined, header);
  }

  private once<Data>(id: string, request: Observable<ApiResponse<Data>>, react: (data: Data | null) => void): void {
    if (this.busy.has(id)) return;
    this.busy.add(id);
    request.pipe(finalize(() => this.busy.delete(id))).subscribe({
      next: ({ errcode, data }) => errcode === '0' && react(data),
      error: () => undefined,
    });
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
