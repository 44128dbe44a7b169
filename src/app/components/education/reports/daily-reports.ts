import { computed, inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { BroadcastItem, DailyReportColumn } from '../../../../../contract/edu/broadcast';
import { takeOnce } from '../../overlays/once';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { storage } from '../../../utils/storage';

const ofEachColumn = 2;

/**
 * The daily reports: their columns, the playlist that is made of them, and which one sounds. Pages ask for a report with an
 * event, the player answers; all marks follow what it says here.
 */
@Injectable({ providedIn: 'root' })
export class DailyReports {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);

  readonly columns = signal<readonly DailyReportColumn[]>([]);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  /** The newest two of every column; at first those of the last time. */
  readonly playlist = signal<readonly BroadcastItem[]>(storage.read('daily-report-data'));
  /** What the player has, and whether it sounds. */
  readonly currentAudio = signal<BroadcastItem | undefined>(undefined);
  readonly playFlag = signal<'on' | 'off'>('off');
  /** It is about to sound, or waits for a slow line. */
  readonly isWaiting = signal(false);
  /** Somebody has heard some of it and not all: it stays where it is, whatever comes. */
  readonly isBegun = signal(false);
  /** It sounds, or would if it could. */
  readonly isWanted = computed(() => this.playFlag() === 'on' || this.isWaiting());
  private readonly wantedId = computed(() => (this.isWanted() ? this.currentAudio()?.id : undefined));

  private loading?: Promise<void>;

  constructor() {
    // A column's page asks the page below it, which may not be there.
    this.events.getDailyReportData().subscribe((request) => {
      if (request.code === '0' && request.data && takeOnce(request)) this.play(request.data as BroadcastItem);
    });
  }

  /** Completes when the answer is there, or won't come. */
  load(): Promise<void> {
    return (this.loading ??= this.ask().finally(() => (this.loading = undefined)));
  }

  isPlaying({ id }: BroadcastItem): boolean {
    return this.wantedId() === id;
  }

  play(data: BroadcastItem): void {
    this.events.setAirplayCanPlay({ code: '0', data });
  }

  private async ask(): Promise<void> {
    const answer = await firstValueFrom(this.http.post('?route=edu/broadcast/getColumn', {})).catch(() => undefined);
    if (answer?.errcode === '0') this.take(answer.data ?? []);
    this.state.set(answer?.errcode === '0' ? 'shown' : 'failed');
  }

  private take(columns: readonly DailyReportColumn[]): void {
    this.columns.set(columns.filter(({ list }) => list.length));
    const playlist = columns.flatMap(({ list }) => list.slice(0, ofEachColumn));
    storage.write('daily-report-data', playlist);
    this.playlist.set(playlist);
    const current = columns.flatMap(({ list }) => list).find(({ id }) => id === this.currentAudio()?.id);
    if (current) this.currentAudio.set(current);
  }
}
