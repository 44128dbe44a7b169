import { computed, inject, Injectable, signal } from '@angular/core';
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
  /** It is about to sound. */
  readonly isWaiting = signal(false);
  private readonly soundingId = computed(() => (this.playFlag() === 'on' ? this.currentAudio()?.id : undefined));

  constructor() {
    // A column's page asks the page below it, which may not be there.
    this.events.getDailyReportData().subscribe((request) => {
      if (request.code === '0' && request.data && takeOnce(request)) this.play(request.data as BroadcastItem);
    });
  }

  load(): void {
    this.http.post('?route=edu/broadcast/getColumn', {}).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.take(data ?? []);
        this.state.set(errcode === '0' ? 'shown' : 'failed');
      },
      error: () => this.state.set('failed'),
    });
  }

  isPlaying({ id }: BroadcastItem): boolean {
    return this.soundingId() === id;
  }

  play(data: BroadcastItem): void {
    this.events.setAirplayCanPlay({ code: '0', data });
  }

  private take(columns: readonly DailyReportColumn[]): void {
    this.columns.set(columns.filter(({ list }) => list.length));
    const playlist = columns.flatMap(({ list }) => list.slice(0, ofEachColumn));
    storage.write('daily-report-data', playlist);
    const isSame =
      playlist.map(({ id }) => id).join() ===
      this.playlist()
        .map(({ id }) => id)
        .join();
    if (!isSame) this.playlist.set(playlist);
  }
}
