import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who begin to write, as a page. */
@Component({
  selector: 'app-get-started-all',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons title="classroom.title.getStarted" [root]="0" />',
})
export class GetStartedAllPage {}
