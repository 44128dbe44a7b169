import { effect, inject, Injectable, untracked, type Type } from '@angular/core';
import { Subject } from 'rxjs';
import { LiveCourses } from '../../../components/live/live-courses';
import { type LiveDialog, liveDialogs } from '../../../components/live/live-dialogs';
import type { LiveRoomSetting } from '../../../components/live/live-room-setting';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer, DialogOptions } from '../../../service/common-dialogs';
import { HttpService } from '../../../service/http.service';
import { ToolkitOverlays } from '../../../service/platform/toolkit';
import { listening } from '../../../utils/listening';
import { Room } from './room';

/** The dialogs of a live room. Those that open by themselves wait while another page lies above it. */
@Injectable()
export class RoomDialogs {
  private readonly common = inject(CommonService);
  private readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  private readonly overlays = inject(ToolkitOverlays);
  private readonly room = inject(Room);
  /** All that a dialog needs of the room's record, which may still be on its way. */
  private readonly roomData = { id: this.room.rid };
  private isInFront = false;
  /** Whom the viewer wants to address. */
  readonly addressed = new Subject<{ nickname: string }>();
  private readonly waiting = new Map<LiveDialog, () => void>();
  /** The course that the purchase dialog offers; "" while it is closed. */
  private offered = '';
  /** One that is only just coming can't be closed yet. */
  private offering: Promise<unknown> = Promise.resolve();

  constructor() {
    const listen = listening();
    listen(this.room.heard('unpay-course'), ({ arrangement_id }) => this.openBuyModal(arrangement_id));
    // After each load: whoever has signed in meanwhile may have bought it.
    effect(() => {
      const [course, isForSale] = [this.room.course(), this.room.isForSale()];
      if (course) untracked(() => (isForSale ? this.openBuyModal(course.id) : this.closeBuyModal()));
    });
  }

  enter(): void {
    this.isInFront = true;
    for (const name of this.waiting.keys()) void this.openWaiting(name);
  }

  /** The wallet may come above the room. Its next load asks again. */
  leave(): void {
    this.isInFront = false;
    this.closeBuyModal();
  }

  /** Completes when it is shown; `dismissed` hears of its answer. */
  async open<Answer = unknown>(
    name: LiveDialog,
    options: Partial<DialogOptions<unknown, object>>,
    dismissed?: (answer: DialogAnswer<Answer>) => void,
  ): Promise<void> {
    const component: Type<unknown> = await liveDialogs[name]();
    await this.common.openModal({ component, cssClass: 'modal-60 no-safe-area-top', ...options }, dismissed);
  }

  /** For a dialog that nobody has asked for. The latest of its name counts. */
  whenInFront(name: LiveDialog, open: () => void): void {
    this.waiting.set(name, open);
    void this.openWaiting(name);
  }

  openAdviseModal(): void {
    void this.open('teacher-advise', { componentProps: { id: this.room.course()?.id } });
  }

  openInfoModal(): void {
    void this.open('info-modal', { id: 'liveInfoModal' });
  }

  openOnlineUserModal(): void {
    const { rid } = this.room;
    void this.open('online-user-modal', { id: 'liveOnlineModal', componentProps: { rid } }, this.address);
  }

  /** 0: who gave most, 1: which teachers got most. */
  openRankingModal(type: 0 | 1): void {
    const componentProps = { type, data: this.roomData };
    void this.open('ranking-modal', { id: 'liveRankingModal', componentProps }, this.address);
  }

  openGiftModal(): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    const componentProps = { roomData: this.roomData };
    void this.open('gift-modal', { cssClass: 'modal-comments no-safe-area-top', componentProps });
  }

  openSettingModal(): void {
    const changed = (members: Partial<LiveRoomSetting>) => this.room.set(members);
    const componentProps = { setting: this.room.liveSetting(), changed };
    const options = { cssClass: 'modal-comments no-safe-area-top', componentProps };
    void this.open('live-setting', options, ({ data }) => data === 'share' && this.inAppShare());
  }

  openBuyModal(id: string): void {
    if (id === this.offered) return;
    this.whenInFront('buy-modal', () => {
      this.closeBuyModal();
      this.offered = id;
      this.offering = this.courses.openBuyModal(id, () => this.offered === id && (this.offered = ''));
    });
  }

  /** While its code is on the way the viewer may leave. */
  private async openWaiting(name: LiveDialog): Promise<void> {
    await Promise.all([liveDialogs[name](), this.overlays.modals()]);
    const open = this.isInFront ? this.waiting.get(name) : undefined;
    if (!open) return;
    this.waiting.delete(name);
    open();
  }

  /** Quotes the course in a new post. */
  private inAppShare(): void {
    const course = this.room.course();
    if (!course) return this.common.openErrToast(this.common.getLangByPath('community.text.net_error'));
    if (this.http.getToken()) this.common.inAppShare({ ...course, images: [course.image] }, 'live_arrangement');
    else this.common.openLoginPage();
  }

  private readonly address = ({ data }: DialogAnswer<unknown>): void => {
    const user = data as { nickname?: string } | undefined;
    if (user?.nickname) this.addressed.next({ nickname: user.nickname });
  };

  private closeBuyModal(): void {
    this.waiting.delete('buy-modal');
    if (!this.offered) return;
    this.offered = '';
    void this.offering.then(() => this.common.closeModal(undefined, undefined, 'liveBuyModal'));
  }
}
