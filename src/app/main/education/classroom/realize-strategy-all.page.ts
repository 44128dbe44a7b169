import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who want to earn with what they write, as a page. */
@Component({
  selector: 'app-realize-strategy-all',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons title="classroom.title.realizeStrategy" [root]="2" />',
})
export class RealizeStrategyAllPage {}
