import { Component } from '@angular/core';
import { CategoryLessonsComponent } from './category-lessons.component';

/** For those who want to write better, as a page. */
@Component({
  selector: 'app-create-advanced-all',
  imports: [CategoryLessonsComponent],
  template: '<app-category-lessons title="classroom.title.createAdvanced" [root]="1" />',
})
export class CreateAdvancedAllPage {}
