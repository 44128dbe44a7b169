import { afterNextRender, Component, inject, Injector, signal, viewChild } from '@angular/core';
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
      [dataList]="reports.playlist()"
      [propsName]="hostName"
      [airplayStatue]="airplayStatue()"
      (closePlayerEvent)="airplayStatue.set('hidden')"
    />
  `,
})
export class ReportPlayerComponent {
  private readonly events = inject(EventService);
  protected readonly reports = inject(DailyReports);
  private readonly injector = inject(Injector);
  private readonly player = viewChild.required(AirPlayerComponent);

  protected readonly hostName = hostName;
  protected readonly airplayStatue = signal<'show' | 'hidden'>('hidden');

  constructor() {
    const listen = listening();
    listen(this.events.getTabAirplayState(), (wish) => {
      if (wish.code === '0' && takeOnce(wish)) void this.playNewest();
    });
    listen(this.events.getAirplayCanPlay(), ({ code }) => code === '0' && this.airplayStatue.set('show'));
    if (!this.reports.columns().length) void this.reports.load();
  }

  /** The home tab wants to hear something: what was begun, or else the first report of today. */
  private async playNewest(): Promise<void> {
    const { reports } = this;
    this.airplayStatue.set('show');
    if (!reports.isBegun()) {
      reports.isWaiting.set(true);
      await reports.load();
      // Somebody has changed his mind meanwhile.
      if (!reports.isWaiting() || reports.isBegun()) return;
      reports.isWaiting.set(false);
      // The player takes the new list with the next drawing.
      await new Promise<void>((resolve) => afterNextRender(() => resolve(), { injector: this.injector }));
    }
    this.player().playfromparent();
  }
}
