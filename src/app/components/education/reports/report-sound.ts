import { DestroyRef, ElementRef, inject } from '@angular/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { CommonService } from '../../../service/common.service';
import { loadAgain } from '../../../utils/load-again';
import { whenOthersSpeak } from '../../../utils/one-voice';
import { DailyReports } from './daily-reports';

/** A track has this long to load before it's started. */
const startsAfter = 500;

/**
 * The sound of a report, in the component that makes it. At most one start waits, and everything that stops a report stops
 * that, too: nothing sounds that is shown as silent.
 */
export class ReportSound {
  readonly audio = document.createElement('audio');
  private readonly common = inject(CommonService);
  private readonly reports = inject(DailyReports);
  private starting?: ReturnType<typeof setTimeout>;

  constructor() {
    const { audio, reports } = this;
    const ends = new AbortController();
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.append(audio);
    audio.addEventListener('pause', () => audio.ended || reports.playFlag.set('off'));
    // A slow line may let it wait at any time.
    audio.addEventListener('waiting', () => reports.isWaiting.set(!audio.paused));
    audio.addEventListener('playing', () => reports.isWaiting.set(false));
    audio.addEventListener('error', () => this.fail());
    whenOthersSpeak(audio, () => this.pause(), ends.signal);
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      this.pause();
      reports.currentAudio.set(undefined);
      reports.isBegun.set(false);
    });
  }

  /** Without playing it. */
  hold(track: BroadcastItem): void {
    this.silence();
    this.reports.currentAudio.set(track);
    this.reports.isBegun.set(false);
    const { audio } = this;
    // A renewed list has mostly what is loaded already.
    if (audio.getAttribute('src') === track.source_url && !audio.error) audio.currentTime = 0;
    else {
      audio.src = track.source_url;
      audio.load();
    }
  }

  start(track: BroadcastItem): void {
    this.hold(track);
    this.startSoon();
  }

  toggle(): void {
    if (this.reports.isWanted()) this.pause();
    else {
      // What couldn't be loaded is tried again.
      if (this.audio.error) loadAgain(this.audio);
      this.reports.playFlag.set('on');
      this.startSoon();
    }
  }

  pause(): void {
    this.reports.isWaiting.set(false);
    this.silence();
  }

  private silence(): void {
    clearTimeout(this.starting);
    this.reports.playFlag.set('off');
    this.audio.pause();
  }

  private startSoon(): void {
    const { audio, reports } = this;
    clearTimeout(this.starting);
    reports.isWaiting.set(true);
    reports.isBegun.set(true);
    this.starting = setTimeout(() => {
      if (audio.error) return this.fail();
      reports.playFlag.set('on');
      audio.play().catch(() => audio.paused && this.pause());
    }, startsAfter);
  }

  private fail(): void {
    const isWanted = this.reports.isWanted();
    this.pause();
    if (isWanted) this.common.openErrToast(this.common.getLangByPath('education.text.reportFailed'));
  }
}
