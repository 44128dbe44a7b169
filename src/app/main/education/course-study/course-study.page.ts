import { Component, inject } from '@angular/core';
import type { CourseChapter } from '../../../../../contract/edu/course';
import type { ShownCourse } from '../../../components/education/courses';
import { EducationService } from '../../../service/education.service';
import { CourseStudyHomePage, studyParts } from './course-study-home.page';

/** The older page: it switches to any chapter, lets everybody write, and keeps courses without a word. */
@Component({
  selector: 'app-course-study',
  imports: studyParts,
  templateUrl: './course-study-home.page.html',
  styleUrl: './course-study-home.page.css',
})
export class CourseStudyPage extends CourseStudyHomePage {
  private readonly educationService = inject(EducationService);
  protected override readonly isWhole = false;

  protected override mayOpen(_chapter: CourseChapter): boolean {
    return true;
  }

  protected override mayWrite(): boolean {
    return true;
  }

  protected override rated(): void {
    this.ratings.start();
  }

  protected override doCollection({ id, title, is_collected }: ShownCourse): void {
    if (is_collected !== '1') return this.educationService.doCollect(id);
    const question = `${this.common.getLangByPath('education.text.cancelCourses')}"${title}"`;
    this.common.openConfirm(question, () => this.educationService.cancelCollect(id));
  }
}
