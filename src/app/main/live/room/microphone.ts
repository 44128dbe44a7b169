import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { RtcJoinToken } from '../../../../../contract/live/actions';
import type { RtcApplyState } from '../../../../../contract/live/room';
import type { LiveDialog } from '../../../components/live/live-dialogs';
import { RtcEngine } from '../../../components/live/rtc-engine';
import { browserCode } from '../../../components/live/rtc-support';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';
import { storage } from '../../../utils/storage';
import { Room } from './room';
import { RoomDialogs } from './room-dialogs';
import { RoomNotices } from './room-notices';
import { Speakers, waysOut } from './speakers';

const small = { cssClass: 'modal-notice no-safe-area-top' };
const sheet = { cssClass: 'modal-comments no-safe-area-top' };
const invitation = 'liveInvitation';

/** Speaking with the teacher: one applies, is invited, speaks and leaves. */
@Injectable()
export class Microphone {
  private readonly common = inject(CommonService);
  private readonly dialogs = inject(RoomDialogs);
  private readonly engine = inject(RtcEngine);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly notices = inject(RoomNotices);
  private readonly room = inject(Room);
  private readonly speakers = inject(Speakers);

  readonly isRtcing = signal(false);
  readonly isMute = signal(false);
  readonly isHeard = this.engine.isHeard;
  /** From the latest invitation, until it is accepted. */
  private rtcData?: RtcJoinToken | undefined;
  private isInvited = false;
  /** In which the viewer speaks. */
  private session = '';

  /** What the control in the bar stands for. Whoever speaks can always stop it, also from another phone. */
  readonly state = computed<'speaking' | 'elsewhere' | 'applied' | 'open' | 'closed'>(() => {
    const is_rtc = Number(this.room.course()?.is_rtc);
    if (this.isRtcing()) return 'speaking';
    if (is_rtc === 2) return 'elsewhere';
    if (Number(this.room.course()?.rtc_status) !== 1 || is_rtc === 3) return 'closed';
    return is_rtc === 1 ? 'applied' : 'open';
  });

  /** The viewer speaks, on this phone or another one. */
  readonly isOn = computed(() => ['speaking', 'elsewhere'].includes(this.state()));

  constructor() {
    const listen = listening();
    const { room } = this;
    listen(room.heard('agree-user-rtc'), (token) => {
      this.rtcData = token;
      if (!this.isOn()) this.dialogs.whenInFront('agree-rtc-modal', () => this.openInvitation());
    });
    listen(room.heard('rtc-online-users'), ({ online_users }) => {
      if (this.rtcData && !this.isRtcing() && online_users.some(({ uid }) => uid === room.ownId())) this.handOver();
    });
    listen(room.heard('rtc-open-connect'), ({ rtc_content }) => this.openOrClose(rtc_content.rtc_status));
    listen(room.heard('live-out-microphone'), () => this.cutOff());
    listen(room.heard(...waysOut), ({ action, remove_users }) => {
      if (remove_users.uid === room.ownId()) this.takeAway(action !== 'user-out-rtc');
    });
    listen(this.engine.bye, (reason) => (reason === 'lost' ? this.cutOff() : this.handOver()));
    listen(this.events.getLiveStatus(), ({ isMute }) => {
      this.isMute.set(isMute);
      this.engine.mute(isMute);
    });
    // The first value is how the last link has ended.
    listen(this.events.nextOpenLiveBottomNotice(), (notice) => this.obeySheet(notice));
    // At once, also where nobody looks: whoever has signed out in another tab isn't heard any longer.
    listen(this.events.getAuthorize(), () => {
      if (this.isRtcing() && storage.read('token') !== this.session) this.showHlsVideo();
    });
    effect(() => {
      if (!room.isPresent() && this.isRtcing()) untracked(() => this.closeRtc());
    });
    inject(DestroyRef).onDestroy(() => this.isRtcing() && this.closeRtc());
  }

  liveChatBtnClick(): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    if (this.isRtcing()) {
      void this.dialogs.open('live-chat-modal', { ...sheet, componentProps: { liveStatus: this.events.liveStatus } });
    } else if (this.state() === 'elsewhere') {
      this.ask('close-rtc-modal', () => this.closeRtc(), { isElsewhere: true });
    } else if (this.state() === 'applied') {
      this.ask('applied-rtc-modal', () => this.disconnectRtcChat());
    } else void this.checkSupport();
  }

  /** Leaves the microphone. */
  closeRtc(): void {
    if (this.isOn()) {
      this.tell('user_remove_rtc', () => this.toast('education.text.liveWarn14'));
    }
    this.showHlsVideo();
    this.setState(3);
  }

  private async checkSupport(): Promise<void> {
    let code: unknown = browserCode(navigator.userAgent);
    if (code === 1) {
      code = await this.engine.isSupported().then(
        (hasMicrophone) => (hasMicrophone ? 1 : 'audioDevice'),
        () => false,
      );
    }
    this.ask('live-support-modal', () => this.applyRtcToken(), { code });
  }

  private applyRtcToken(): void {
    this.tell('user_apply_rtc', () => {
      this.setState(1);
      this.notices.openLiveChatNotice('education.text.liveWarn17');
    });
  }

  /** Withdraws the application. */
  private disconnectRtcChat(): void {
    this.tell('user_cancel_rtc', () => {
      this.toast('education.text.liveWarn16');
      this.setState(0);
    });
  }

  /** One that comes while another is open brings a newer token. */
  private openInvitation(): void {
    if (this.isInvited || !this.rtcData) return;
    this.isInvited = true;
    void this.dialogs.open('agree-rtc-modal', { ...small, id: invitation, backdropDismiss: false }, ({ data }) => {
      const token = this.rtcData;
      this.isInvited = false;
      this.rtcData = undefined;
      if (data === true && token) void this.connectRtc(token);
      else if (token && !this.isRtcing()) this.disconnectRtcChat();
    });
  }

  private async connectRtc(token: RtcJoinToken): Promise<void> {
    // Beside the room's own socket.
    const address = new URL('/rtc', new URL(this.room.detail()?.tserver ?? '', location.href)).href;
    try {
      await this.engine.join(address, token, this.room.ownId());
    } catch {
      return;
    }
    this.events.setLiveStatus({ isMute: false });
    try {
      await this.engine.publish();
    } catch {
      // Who has left the room meanwhile wants no microphone any more.
      if (!this.engine.isJoined()) return;
      this.engine.leave();
      this.common.openWarningToast(this.common.getLangByPath('education.text.liveWarn4'));
      return;
    }
    this.toast('education.text.liveWarn3');
    this.session = storage.read('token');
    this.isRtcing.set(true);
    this.setState(2);
    this.speakers.hearAll();
  }

  private openOrClose(rtc_status: 0 | 1 | 2): void {
    this.room.changeCourse({ rtc_status });
    if (Number(rtc_status) === 0) this.notices.closeBottomNotice();
    else
      this.notices.openLiveChatNotice(
        Number(rtc_status) === 1 ? 'education.text.liveWarn5' : 'education.text.liveWarn6',
      );
  }

  /** What the viewer has chosen in the sheet of his link. */
  private obeySheet({ type, content }: { type: 0 | 1 | 2; content: string }): void {
    if (this.state() !== 'speaking' || !this.room.isPresent()) return;
    if (type !== 0) return this.notices.openLiveChatNotice(content);
    this.ask('close-rtc-modal', () => {
      this.closeRtc();
      this.notices.openLiveChatNotice(content);
    });
  }

  /** The stream takes over again. The teacher can call this viewer back, and he may apply anew. */
  private cutOff(): void {
    if (this.isOn()) this.notices.openLiveChatNotice('education.text.liveWarn14');
    this.showHlsVideo();
    this.setState(0);
  }

  /** Another phone of the viewer speaks now. */
  private handOver(): void {
    this.rtcData = undefined;
    if (this.isInvited) void this.common.closeModal(false, undefined, invitation);
    else this.notices.openLiveChatNotice('education.text.speaksElsewhere');
    this.showHlsVideo();
    this.setState(2);
  }

  /** Somebody has removed this viewer, or his phone was away for too long. */
  private takeAway(isRemoved: boolean): void {
    const wasSpeaking = this.isRtcing();
    this.showHlsVideo();
    if (wasSpeaking) this.setState(3);
    else if (Number(this.room.course()?.is_rtc) !== 3) this.setState(0);
    if (!isRemoved) return;
    this.notices.closeBottomNotice();
    this.dialogs.whenInFront('live-notice-modal', () => void this.dialogs.open('live-notice-modal', small));
  }

  /** Back to the stream, and out of the channel: nobody hears this phone any more. */
  private showHlsVideo(): void {
    this.engine.leave();
    if (!this.isRtcing()) return;
    this.isRtcing.set(false);
    this.room.offRtc.set(true);
  }

  private ask(dialog: LiveDialog, agreed: () => void, componentProps = {}): void {
    void this.dialogs.open(dialog, { ...small, componentProps }, ({ data }) => {
      if (data === true) agreed();
    });
  }

  private tell(what: 'user_apply_rtc' | 'user_cancel_rtc' | 'user_remove_rtc', done: () => void): void {
    const arrangement_id = this.room.course()?.id ?? '';
    this.http.post(`?route=live/rtc_apply/${what}`, { arrangement_id }).subscribe(({ errcode }) => {
      if (errcode === '0') done();
    });
  }

  private setState(is_rtc: RtcApplyState): void {
    this.room.changeCourse({ is_rtc });
  }

  private toast(key: string): void {
    this.common.openSuccessToast(this.common.getLangByPath(key));
  }
}
