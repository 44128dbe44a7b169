import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { APP_MODE } from '../../../utils/constants';
import { listening } from '../../../utils/listening';
import { isMultiple } from '../../../utils/utils';
import { IconDirective } from '../../common/icon/icon.directive';
import type { IconName } from '../../common/icon/icons';
import { DailyReports } from '../../education/reports/daily-reports';
import { ReportSound } from '../../education/reports/report-sound';
import { takeOnce } from '../once';
import { PlayerPlace } from './player-place';
import { SoundTimes } from './sound-times';
import { randomPick } from './tracks';

/** The host that takes requests in each build. */
export const hostName = APP_MODE === 'H5' ? 'HOME' : 'TAB';
const collapsesAfter = 6000;

interface Mode {
  icon: IconName;
  label: string;
}
const modes: Mode[] = [
  { icon: 'repeat', label: 'education.button.inOrder' },
  { icon: 'repeat-one', label: 'education.button.repeatOne' },
  { icon: 'shuffle', label: 'education.button.shuffle' },
];

/** Plays the daily reports over all pages: a disc at the edge, and after a tap a card with its buttons. */
@Component({
  selector: 'app-air-player',
  imports: [IconDirective, MzqheadPipe, TranslatePipe],
  templateUrl: './air-player.component.html',
  styleUrl: './air-player.component.css',
  host: {
    id: 'airplay',
    '[class.open]': 'developFlag()',
    '[class.left]': "place.side() === 'left'",
    '[class.moved]': 'place.top() !== undefined',
    '[hidden]': "airplayStatue() !== 'show'",
    '[style.--top.px]': 'place.top()',
    '[style.--left.px]': 'place.left()',
    '[class.dragged]': 'place.left() !== undefined',
    '(pointerdown)': 'grab($event)',
  },
})
export class AirPlayerComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly reports = inject(DailyReports);

  readonly dataList = input<readonly BroadcastItem[]>([]);
  /** "HOME" or "TAB": requests are taken as the first in the build for browsers, as the other in the app. */
  readonly propsName = input('');
  readonly airplayStatue = input<'show' | 'hidden'>('hidden');
  readonly closePlayerEvent = output<void>();

  protected readonly currentAudio = this.reports.currentAudio;
  protected readonly playFlag = this.reports.playFlag;
  protected readonly isWaiting = this.reports.isWaiting;
  protected readonly isWanted = this.reports.isWanted;
  protected readonly modeType = signal(0);
  protected readonly mode = computed(() => modes[this.modeType()] as Mode);
  protected readonly developFlag = signal(false);
  protected readonly place = new PlayerPlace();

  private readonly sound = new ReportSound();
  protected readonly times = new SoundTimes(this.sound.audio);
  private resouceList: readonly BroadcastItem[] = [];
  private audioIndex = 0;
  private randomPlayer: [number, number] = [0, 0];
  private timeoutID?: ReturnType<typeof setTimeout>;

  constructor() {
    this.sound.audio.addEventListener('ended', () => this.next(true));
    const ends = new AbortController();
    // Every tap anywhere begins the time anew, once it has begun at all.
    document.addEventListener('mousedown', () => this.timeoutID !== undefined && this.collapseLater(), {
      signal: ends.signal,
    });
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      clearTimeout(this.timeoutID);
      document.body.style.removeProperty('--vt-player-room');
    });
    effect(() => {
      const list = this.dataList();
      if (list !== this.resouceList) untracked(() => this.takeList(list));
    });
    afterRenderEffect(() => {
      this.airplayStatue();
      this.developFlag();
      this.place.side();
      this.place.top();
      this.makeRoom();
    });
  }

  /** The list comes first: a request that waits already must not be followed by a reset. */
  ngOnInit(): void {
    this.takeList(this.dataList());
    this.vtOnListenEvent();
  }

  /** For the host. */
  playfromparent(): void {
    if (!this.reports.isWanted() && this.currentAudio()) this.sound.toggle();
  }

  protected doPlay(): void {
    this.sound.toggle();
  }

  /** Goes on by the mode. At the end of the last track the player begins anew, silently. */
  protected next(isEnd = false): void {
    if (this.modeType() === 1) return;
    if (this.modeType() === 2) {
      this.audioIndex = randomPick(this.resouceList.length, this.randomPlayer);
      this.randomPlayer = [this.audioIndex, this.randomPlayer[0]];
      this.start(this.resouceList[this.audioIndex]);
    } else if (this.audioIndex + 1 < this.resouceList.length) {
      this.start(this.resouceList[++this.audioIndex]);
    } else if (isEnd) {
      this.playFlag.set('off');
      this.reports.isBegun.set(false);
      this.times.reset();
    }
  }

  protected seek({ target }: Event): void {
    this.times.seek(Number((target as HTMLInputElement).value));
    this.collapseLater();
  }

  protected changeMode(): void {
    this.modeType.update((mode) => (mode + 1) % modes.length);
    this.sound.audio.loop = this.modeType() === 1;
  }

  protected close(): void {
    this.developFlag.set(false);
    this.sound.pause();
    this.closePlayerEvent.emit();
    this.begin();
  }

  protected toggleDevelop(): void {
    this.developFlag.update((isOpen) => !isOpen);
    if (this.developFlag()) this.collapseLater();
  }

  protected gotoDailyReport(): void {
    const query = { currentId: this.currentAudio()?.id ?? '', playerType: this.playFlag() };
    // There the page has a player of its own.
    if (isMultiple()) this.sound.pause();
    const name = this.common.getLangByPath('news.title.daily-report');
    this.common.gotoDetail('daily-report', query, { needlogin: false, fullscreen: false, name });
  }

  protected grab(down: PointerEvent): void {
    clearTimeout(this.timeoutID);
    this.place.drag(down, this.element, this.developFlag(), () => this.developFlag() && this.collapseLater());
  }

  /** What somebody has begun stays where it is: a new list decides only what comes next. */
  private takeList(list: readonly BroadcastItem[]): void {
    if (!list.length) return;
    const last = this.resouceList[this.audioIndex];
    this.resouceList = list;
    if (this.reports.isBegun()) this.audioIndex = list.findIndex(({ id }) => id === last?.id);
    else this.begin();
  }

  private begin(): void {
    const [first] = this.resouceList;
    if (!first) return;
    this.audioIndex = 0;
    this.times.reset();
    this.sound.hold(first);
    this.times.showLength();
  }

  private start(track: BroadcastItem | undefined): void {
    if (!track) return;
    this.times.reset();
    this.http.post('?route=edu/broadcast/record', { id: track.id }).subscribe({ error: () => undefined });
    this.sound.start(track);
  }

  private collapseLater(): void {
    clearTimeout(this.timeoutID);
    this.timeoutID = setTimeout(() => this.developFlag.set(false), collapsesAfter);
  }

  /** The way to the chats stands above the player where both want the same place. */
  private makeRoom(): void {
    const { element } = this;
    const [frame, player] = [element.offsetParent?.getBoundingClientRect(), element.getBoundingClientRect()];
    const isInTheWay =
      !!frame && player.height > 0 && player.right > frame.right - 80 && player.bottom > frame.bottom - 112;
    const room = isInTheWay ? Math.round(frame.bottom - player.top) - 48 : 0;
    document.body.style.setProperty('--vt-player-room', `${room}px`);
  }

  private vtOnListenEvent(): void {
    this.listen(this.events.getAirplayCanPlay(), (request) => {
      if (request.code !== '0' || !request.data || this.propsName() !== hostName || !takeOnce(request)) return;
      const track = request.data as BroadcastItem;
      if (track.id === this.currentAudio()?.id) this.sound.toggle();
      else this.start(track);
    });
    // An old wish for silence isn't meant for what begins now.
    this.listen(this.events.nextAirplayPause(), ({ code }) => code === '0' && this.sound.pause());
  }
}
