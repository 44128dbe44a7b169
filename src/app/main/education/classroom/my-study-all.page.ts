import { Component, viewChild } from '@angular/core';
import { StudyHistoryComponent } from './study-history.component';

/** What the reader has opened, as a page. */
@Component({
  selector: 'app-my-study-all',
  imports: [StudyHistoryComponent],
  template: '<app-study-history title="classroom.title.myStudy" />',
})
export class MyStudyAllPage {
  private readonly history = viewChild.required(StudyHistoryComponent);

  ionViewWillEnter(): void {
    this.history().renew();
  }
}
