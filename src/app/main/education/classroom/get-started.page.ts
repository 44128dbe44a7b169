import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who begin to write, as a tab of the classroom. */
@Component({
  selector: 'app-get-started',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons [root]="0" />',
})
export class GetStartedPage {}
