import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { filter, type Observable, Subject } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { LiveActions } from '../../../../../contract/live/actions';
import type { LiveRoom, LiveRoomCourse } from '../../../../../contract/live/room';
import type { MessageOf } from '../../../../../contract/sockets/sockets';
import { courseState } from '../../../components/live/course-state';
import type { LiveRoomSetting } from '../../../components/live/live-room-setting';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenPaidElsewhere } from '../../../service/purse-changes';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import { only } from '../../../utils/only';
import { SingleRecord } from '../../../utils/single-record';
import { storage } from '../../../utils/storage';
import { noteDeed, upToDate } from '../../../utils/up-to-date';
import type { RoomMessage } from './live-stream-socket';
import { Muting } from './muting';
import { RoomLine } from './room-line';

/** A stream that has just begun has nothing to show yet. */
const streamBegins = 12_000;
/** Who waits longer for the picture reads meanwhile. */
const picturesWithin = 1500;
const topBarStays = 120_000;

/** A live room: its record, its connection, and what those in it are told. */
@Injectable()
export class Room {
  /** One at a time has the connection, the sound and the microphone. */
  private static present?: Room | undefined;

  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);

  readonly rid = String(inject(ActivatedRoute).snapshot.params['rid'] ?? '');
  readonly found = new SingleRecord(() => this.ask().pipe(only((room) => this.take(room))));
  readonly detail = this.found.record;
  readonly course = computed(() => this.detail()?.current_course);
  /** The viewer teaches here himself: he follows nobody, gives himself nothing, and speaks from his desk. */
  readonly isOwn = computed(() => this.course()?.teacher_uid === this.ownId());
  /** The teacher, for those who don't follow him. */
  readonly unfollowed = computed(() => {
    const course = this.course();
    if (!course || this.isOwn() || Number(course.attention_teacher)) return undefined;
    return { uid: course.teacher_uid, nickname: course.teacher_name };
  });
  /** False while another room has taken over. */
  readonly isPresent = signal(false);
  /** Another page may lie above it. */
  readonly isSeen = signal(true);
  readonly isStreaming = signal(false);
  /** Before the course -1, while it runs 0, after it 1. */
  readonly courseState = courseState(this.course);
  /** The viewer has to buy the course before he can watch it. */
  readonly isForSale = computed(() => Number(this.course()?.is_free) === 2 && Number(this.course()?.is_buy) !== 1);
  /** The picture moves, or there is none: now there is time for the talk. */
  readonly isSettled = signal(false);
  /** The viewer has just left the microphone: the stream goes on for him without a pause. */
  readonly offRtc = signal(false);
  readonly muting = new Muting(() => this.askWhetherMuted());
  readonly liveSetting = signal<LiveRoomSetting>({
    showTopBar: true,
    hideVideo: false,
    giftAnimate: true,
    onlineNotice: true,
    atMe: true,
    chatFilter: true,
  });
  private readonly line = new RoomLine(this.rid, {
    hear: (message) => this.hear(message),
    returned: () => this.loadData(),
  });
  readonly isLost = this.line.isLost;
  readonly joins = this.line.joins;

  private readonly said = new Subject<RoomMessage>();
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    const listen = listening();
    listen(this.events.getAttention(), ({ code, method, uid }) => {
      if (code !== '0' || uid !== this.course()?.teacher_uid) return;
      this.changeCourse({ attention_teacher: method === 'attention' ? '1' : '0' });
    });
    whenUserChanges(() => {
      this.muting.take({ ban_msg: 0, ban_me_msg: 0 });
      this.events.setWsIdentity({ isRefresh: true });
    });
    whenPaidElsewhere(this.isForSale, () => this.loadData());
    listen(this.events.getWsIdentity(), ({ isRefresh }) => {
      if (!isRefresh) return;
      this.events.setWsIdentity({ isRefresh: false });
      this.loadData();
    });
    this.after(topBarStays, () => this.set({ showTopBar: false }));
    inject(DestroyRef).onDestroy(() => this.end());
  }

  /** What the room is told, for as long as somebody listens; one connection follows another. */
  heard<Action extends keyof LiveActions>(...actions: Action[]): Observable<MessageOf<LiveActions, Action>> {
    const isOne = ({ action }: RoomMessage) => (actions as string[]).includes(action);
    return this.said.pipe(filter(isOne)) as Observable<unknown> as Observable<MessageOf<LiveActions, Action>>;
  }

  /** Takes over from another room. */
  enter(): void {
    if (Room.present !== this) Room.present?.pause();
    Room.present = this;
    this.isPresent.set(true);
    this.isSeen.set(true);
    this.loadData();
  }

  loadData(): void {
    if (this.rid) this.found.load();
  }

  /** A record that was asked for before knows nothing of it. */
  changeCourse(members: Partial<LiveRoomCourse>): void {
    noteDeed();
    this.change(({ current_course }) => ({ current_course: { ...current_course, ...members } }));
  }

  /** "" for a guest. */
  ownId(): string {
    return storage.read('userinfo')?.uid ?? '';
  }

  set(members: Partial<LiveRoomSetting>): void {
    this.liveSetting.update((setting) => ({ ...setting, ...members }));
  }

  /** A timer that ends with the page. */
  after(milliseconds: number, react: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      react();
    }, milliseconds);
    this.timers.add(timer);
  }

  private ask(): Observable<ApiResponse<LiveRoom>> {
    const guest = storage.read('token') ? '' : this.line.visitor().nickname;
    return this.http.post('?route=live/room/get', { rid: this.rid, guest }).pipe(
      upToDate(),
      only(([first]) => first),
    );
  }

  /** No action lifts a mute. */
  private askWhetherMuted(): void {
    if (this.isLost() || !this.isPresent()) return;
    this.ask().subscribe({ next: ({ data }) => data && this.muting.take(data), error: () => undefined });
  }

  private take(room: LiveRoom): LiveRoom {
    this.isStreaming.set(room.liveposter !== '');
    if (!room.liveposter || this.liveSetting().hideVideo) this.isSettled.set(true);
    else if (!this.isSettled()) this.after(picturesWithin, () => this.isSettled.set(true));
    this.muting.take(room);
    if (this.isPresent()) this.line.connect(room.tserver);
    return room;
  }

  private hear(message: RoomMessage): void {
    switch (message.action) {
      case 'live-new-message':
      case 'live-callback-message':
      case 'live-gift-message':
      case 'live-del-message':
      case 'live-teacher-advise':
        this.events.setChatSocketData(message);
        break;
      case 'live-video-push':
        this.beginStream(message.liveposter);
        break;
      case 'live-video-done':
        this.isStreaming.set(false);
        break;
      case 'online-member-in':
        this.count(1);
        this.events.setGiftAnimateEvent(message);
        break;
      case 'online-tourist-in':
        this.count(1);
        break;
      case 'online-out':
        this.count(-1);
        break;
      case 'ban-me-send':
        this.muting.muteViewer(message.data);
        break;
      case 'ban-all-msg':
        if (!this.isOwn()) this.muting.muteAll();
        break;
    }
    this.said.next(message);
  }

  private beginStream(liveposter: string): void {
    const begin = () => {
      this.change(() => ({ liveposter }));
      this.isStreaming.set(true);
      // Perhaps it is another course that has begun.
      this.loadData();
    };
    if (!this.offRtc()) this.after(streamBegins, begin);
    else begin();
    this.offRtc.set(false);
  }

  private count(more: number): void {
    this.change(({ online_amount }) => ({ online_amount: Number(online_amount) + more }));
  }

  private change(members: (room: LiveRoom) => Partial<LiveRoom>): void {
    this.detail.update((room) => room && { ...room, ...members(room) });
  }

  /** Another room has taken over. */
  private pause(): void {
    this.line.close();
    this.isPresent.set(false);
    this.events.setChatSocketData(null);
  }

  private end(): void {
    this.timers.forEach((timer) => clearTimeout(timer));
    if (Room.present !== this) return;
    this.pause();
    Room.present = undefined;
  }
}
