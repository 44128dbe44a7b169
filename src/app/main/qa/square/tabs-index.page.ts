import { Component, input } from '@angular/core';
import { QaTabsComponent } from './qa-tabs.component';

/** Questions and answers as a column of the home tab. */
@Component({
  selector: 'app-tabs-index',
  imports: [QaTabsComponent],
  template: '<app-qa-tabs [pageIndex]="pageIndex() ?? 0" />',
})
export class TabsIndexPage {
  readonly pageIndex = input<number>();
}
