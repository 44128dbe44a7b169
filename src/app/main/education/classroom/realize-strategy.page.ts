import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who want to earn with what they write, as a tab of the classroom. */
@Component({
  selector: 'app-realize-strategy',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons [root]="2" />',
})
export class RealizeStrategyPage {}
