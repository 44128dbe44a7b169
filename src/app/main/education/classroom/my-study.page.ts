import { Component } from '@angular/core';
import { StudyHistoryComponent } from './study-history.component';

/** What the reader has opened, as a tab of the classroom. */
@Component({
  selector: 'app-my-study',
  imports: [StudyHistoryComponent],
  template: '<app-study-history />',
})
export class MyStudyPage {}
