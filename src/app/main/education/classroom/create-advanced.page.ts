import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who want to write better, as a tab of the classroom. */
@Component({
  selector: 'app-create-advanced',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons [root]="1" />',
})
export class CreateAdvancedPage {}
