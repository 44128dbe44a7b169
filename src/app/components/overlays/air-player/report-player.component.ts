import { Component, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';
import { DailyReports } from '../../education/reports/daily-reports';
import { takeOnce } from '../once';
import { AirPlayerComponent, hostName } from './air-player.component';
import '../../common/areas';

/** Shows the player of the daily reports when somebody wants to hear one, and gives it its playlist. */
@Component({
  selector: 'app-report-player',
  imports: [AirPlayerComponent],
  template: `
    <app-air-player
      [dataList]="dataList()"
      [propsName]="hostName"
      [airplayStatue]="airplayStatue()"
      (closePlayerEvent)="airplayStatue.set('hidden')"
    />
  `,
})
export class ReportPlayerComponent {
  private readonly events = inject(EventService);
  private readonly reports = inject(DailyReports);
  private readonly player = viewChild.required(AirPlayerComponent);

  protected readonly hostName = hostName;
  protected readonly airplayStatue = signal<'show' | 'hidden'>('hidden');
  protected readonly dataList = signal(this.reports.playlist());
  /** The home tab wants to hear the first one. */
  private readonly isWanted = signal(false);

  constructor() {
    const listen = listening();
    if (!this.reports.columns().length) this.reports.load();
    // Another playlist sets the player back to its first track.
    effect(() => {
      const [list, { playFlag, isWaiting }] = [this.reports.playlist(), this.reports];
      if (playFlag() === 'off' && !isWaiting()) this.dataList.set(list);
    });
    effect(() => {
      if (!this.isWanted() || !this.dataList().length || !this.reports.currentAudio()) return;
      this.isWanted.set(false);
      untracked(() => this.player().playfromparent());
    });
    listen(this.events.getTabAirplayState(), (wish) => {
      if (wish.code !== '0' || !takeOnce(wish)) return;
      this.airplayStatue.set('show');
      this.isWanted.set(true);
    });
    listen(this.events.getAirplayCanPlay(), ({ code }) => code === '0' && this.airplayStatue.set('show'));
  }
}
