import { inject } from '@angular/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { DailyReports } from '../../../components/education/reports/daily-reports';
import { ReportSound } from '../../../components/education/reports/report-sound';
import { quietWhenLeft } from '../../../utils/quiet-when-left';
import { isMultiple } from '../../../utils/utils';

/**
 * How a list plays a report: the player above all pages is asked to by `ask`. Inside a host application, where each page
 * is on its own, the page itself plays it. Made in a field.
 */
export function playing(ask: (report: BroadcastItem) => void): (report: BroadcastItem) => void {
  const reports = inject(DailyReports);
  if (!isMultiple()) return ask;
  const sound = new ReportSound();
  quietWhenLeft();
  return (report) => (report.id === reports.currentAudio()?.id ? sound.toggle() : sound.start(report));
}
