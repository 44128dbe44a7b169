/*
 * Shows a sliding puzzle, lets pointer or keys move the piece, and has the server judge where it
 * was left. `state` steers everything: `load()` goes from loading to idle, `check()` from checking
 * to success or fail, and a failure in either ends in error. Input starts a move only while idle.
 * Both ways of input end in `moveTo()`, so `place` stays a whole number within its range.
 * `outcome` reports the result of a check and every error, and a wrong answer brings a new puzzle
 * after a pause.
 */
import {
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { CaptchaPuzzle } from '../../../../contract/common/captcha';
import { HttpService } from '../../service/http.service';
import { IconDirective } from '../common/icon/icon.directive';
import type { CaptchaResult } from './captcha.component';

type State = 'loading' | 'idle' | 'checking' | 'success' | 'fail' | 'error';

export interface SlidePuzzleSettings {
  appKey: string;
  scene: string;
  /** Above the picture, by state. */
  titles: Partial<Record<State, string>> & { idle: string };
  /** In the track, by state. */
  prompts: Partial<Record<State, string>>;
}

const nextPuzzleAfter = 1200;
/** Thousandths of the picture's width that an arrow key moves the piece. */
const keyStep = 10;

/** A picture with a gap, a piece, and the knob that slides the piece. The server says whether it fits. */
@Component({
  selector: 'app-slide-puzzle',
  imports: [IconDirective],
  templateUrl: './slide-puzzle.component.html',
  styleUrl: './slide-puzzle.component.css',
  host: { '[class]': 'state()' },
})
export class SlidePuzzleComponent implements OnInit {
  private readonly http = inject(HttpService);
  readonly settings = input.required<SlidePuzzleSettings>();
  readonly outcome = output<CaptchaResult>();

  protected readonly state = signal<State>('loading');
  protected readonly puzzle = signal<CaptchaPuzzle | undefined>(undefined);
  /** Of the piece's left side, in thousandths of the picture's width. */
  protected readonly place = signal(0);
  /**
   * The left side can't go beyond the picture's width less the piece: with a `piece_size` of 200
   * it stops at 800. Until a puzzle is there it is 1000.
   */
  protected readonly farthest = computed(() => 1000 - (this.puzzle()?.piece_size ?? 0));
  protected readonly way = computed(() => this.place() / this.farthest());
  protected readonly title = computed(() => this.settings().titles[this.state()] ?? this.settings().titles.idle);
  /** Steps aside while the knob is on its way. */
  protected readonly prompt = computed(() => {
    const isMoving = this.state() === 'idle' && this.place() > 0;
    return isMoving ? '' : (this.settings().prompts[this.state()] ?? '');
  });

  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  /**
   * Where the pointer and the piece were when the drag began. Undefined means no drag, and then
   * `slide()` and `release()` do nothing.
   */
  private grip: { x: number; place: number } | undefined;
  private nextPuzzle: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.nextPuzzle));
  }

  ngOnInit(): void {
    this.reset();
  }

  /**
   * Drops a pending timer first, or it would replace the new puzzle soon after it came.
   */
  reset(): void {
    clearTimeout(this.nextPuzzle);
    this.grip = undefined;
    void this.load();
  }

  protected take(event: PointerEvent): void {
    if (this.state() !== 'idle') return;
    // With the pointer captured, moves and the release still reach the knob when the finger strays
    // off it.
    (event.currentTarget as HTMLElement).setPointerCapture(event.pointerId);
    this.grip = { x: event.clientX, place: this.place() };
  }

  protected slide(event: PointerEvent): void {
    if (!this.grip) return;
    const knob = event.currentTarget as HTMLElement;
    // The knob travels the track less its own width. With 300 and 50 pixels, a drag of 125 is half
    // the way, which moves the piece by 400 if `farthest()` is 800.
    const length = this.track().nativeElement.clientWidth - knob.offsetWidth;
    this.moveTo(this.grip.place + ((event.clientX - this.grip.x) / length) * this.farthest());
  }

  protected release(): void {
    if (!this.grip) return;
    this.grip = undefined;
    // A knob let go at the very start asks nothing of the server.
    if (this.place() > 0) void this.check();
  }

  protected onKey(event: KeyboardEvent): void {
    const step = { ArrowRight: keyStep, ArrowLeft: -keyStep }[event.key];
    if (this.state() !== 'idle' || (!step && event.key !== 'Enter')) return;
    // Only keys used here lose their usual effect, such as scrolling; others pass through.
    event.preventDefault();
    if (step) this.moveTo(this.place() + step);
    else void this.check();
  }

  private moveTo(place: number): void {
    this.place.set(Math.round(Math.max(0, Math.min(this.farthest(), place))));
  }

  private async load(): Promise<void> {
    this.state.set('loading');
    const { appKey: app_key, scene } = this.settings();
    try {
      const answer = await firstValueFrom(this.http.post('?route=common/captcha/get', { app_key, scene }));
      if (answer.errcode !== '0' || !answer.data) throw answer;
      this.place.set(0);
      this.puzzle.set(answer.data);
      // Comes last, so that nobody can move a piece before its puzzle is set.
      this.state.set('idle');
    } catch (data) {
      this.failWith(data);
    }
  }

  private async check(): Promise<void> {
    this.state.set('checking');
    const body = { session_id: this.puzzle()?.session_id ?? '', place: this.place() };
    try {
      const { errcode, data, msg } = await firstValueFrom(this.http.post('?route=common/captcha/check', body));
      if (errcode !== '0') throw new Error(msg);
      this.state.set(data ? 'success' : 'fail');
      if (!data) this.nextPuzzle = setTimeout(() => this.reset(), nextPuzzleAfter);
      this.outcome.emit(data ? { type: 'success', data } : { type: 'fail', data: null });
    } catch (data) {
      this.failWith(data);
    }
  }

  /**
   * Schedules no new puzzle: the state stays until `reset()` is called.
   */
  private failWith(data: unknown): void {
    this.state.set('error');
    this.outcome.emit({ type: 'error', data });
  }
}
