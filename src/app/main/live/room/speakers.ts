import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { CoHost } from '../../../../../contract/live/room';
import { RtcEngine } from '../../../components/live/rtc-engine';
import { listening } from '../../../utils/listening';
import { Room } from './room';
import { RoomNotices } from './room-notices';

/** Whoever has just arrived has nothing to show or to say yet. */
const beginsAfter = 1000;

const farewells = {
  'teacher-out-rtc': 'education.text.liveWarn9',
  'admin-out-rtc': 'education.text.liveWarn10',
  'user-out-rtc': 'education.text.liveWarn9',
} as const;
export const waysOut = Object.keys(farewells) as (keyof typeof farewells)[];

/** Who speaks in the room, and whom of them this viewer hears while he speaks himself. */
@Injectable()
export class Speakers {
  private readonly engine = inject(RtcEngine);
  private readonly notices = inject(RoomNotices);
  private readonly room = inject(Room);

  readonly rtcUserlist = signal<CoHost[]>([]);
  readonly subscribeUserList = signal<string[]>([]);
  private readonly begun = signal<readonly string[]>([]);

  private readonly present = computed(() => this.engine.peers().filter(({ uid }) => this.begun().includes(uid)));
  private readonly teacher = computed(() => this.present().find(({ uid }) => uid === this.room.course()?.teacher_uid));
  /** The teacher's camera or screen, which stands in place of the stream. */
  readonly rtcVideo = computed(() => (this.teacher()?.publishes.video ? this.teacher()?.media : undefined));
  /** The stream would say everything once more. */
  readonly hearsTeacher = computed(() => !!this.teacher()?.publishes.audio);
  private readonly voices = new Map<MediaStream, HTMLAudioElement>();

  constructor() {
    const listen = listening();
    listen(this.room.heard('rtc-online-users'), ({ online_users, this_user }) => {
      this.take(online_users);
      if (this_user) this.notices.openFloatNotice(this_user, 'education.text.liveWarn8');
    });
    listen(this.room.heard(...waysOut), ({ action, remove_users: { uid, nickname } }) => {
      this.hear(uid, false);
      if (uid !== this.room.ownId()) this.notices.openFloatNotice({ nickname }, farewells[action]);
    });
    const known = computed(() => this.room.course()?.rtc_user);
    effect(() => {
      const users = known();
      if (users) untracked(() => this.take(users));
    });
    effect(() => {
      const wanted = [...this.subscribeUserList(), this.room.course()?.teacher_uid];
      this.sound(this.present().flatMap(({ uid, media }) => (wanted.includes(uid) ? [media] : [])));
    });
    inject(DestroyRef).onDestroy(() => this.sound([]));
    effect(() => {
      const uids = this.engine.peers().map(({ uid }) => uid);
      untracked(() => this.begin(uids));
    });
  }

  /** After this phone has come into the channel: from now on everybody there can be heard. */
  hearAll(): void {
    this.subscribeUserList.set(this.rtcUserlist().map(({ uid }) => uid));
  }

  /** Hears somebody, or doesn't any more. */
  readonly toggle = (uid: string): void => this.hear(uid, !this.subscribeUserList().includes(uid));

  private hear(uid: string, isHeard: boolean): void {
    this.subscribeUserList.update((ids) => [...ids.filter((id) => id !== uid), ...(isHeard ? [uid] : [])]);
  }

  /** Who is new is heard; who was silenced stays silent. */
  private take(users: CoHost[]): void {
    const before = this.rtcUserlist().map(({ uid }) => uid);
    this.rtcUserlist.set(users);
    for (const { uid } of users) if (!before.includes(uid)) this.hear(uid, true);
  }

  private begin(uids: string[]): void {
    const fresh = uids.filter((uid) => !this.begun().includes(uid));
    this.begun.update((known) => known.filter((uid) => uids.includes(uid)));
    if (fresh.length) this.room.after(beginsAfter, () => this.begun.update((known) => [...known, ...fresh]));
  }

  /** These and no others. */
  private sound(wanted: MediaStream[]): void {
    for (const [media, voice] of this.voices) {
      if (wanted.includes(media)) continue;
      voice.srcObject = null;
      this.voices.delete(media);
    }
    for (const media of wanted) {
      if (!this.voices.has(media))
        this.voices.set(media, Object.assign(new Audio(), { srcObject: media, autoplay: true }));
    }
  }
}
