/*
 * Supplies the course samples with pictures, a moment in the near future and three chapters in
 * different situations. A small factory fills in the chapter fields that stay blank here, so that
 * the list below states just what differs.
 */
import { Component } from '@angular/core';
import type { CourseChapter } from '../../../../../../contract/edu/course';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import type { IconName } from '../../../../components/common/icon/icons';
import { StarsComponent } from '../../../../components/common/stars/stars.component';
import { ChapterRowComponent } from '../../../../components/education/chapter-row.component';
import { UntilComponent } from '../../../../components/live/until.component';
import { face, scene } from '../pictures';

/**
 * The boolean becomes the string '1' or '0' that the contract uses, and leaving it out means '0'.
 * The duration is a string too.
 */
const chapter = (id: string, name: string, duration: string, isPreview = false): CourseChapter => ({
  ...{ id, name, duration, is_preview: isPreview ? '1' : '0' },
  ...{ course_id: '', create_user: '', create_time: '', content: '', video_url: '' },
});

/** Live courses, courses and paid answers, before one has them and after. */
@Component({
  selector: 'app-courses-board',
  imports: [ChapterRowComponent, IconDirective, StarsComponent, UntilComponent],
  templateUrl: './courses.component.html',
})
export class CoursesBoardComponent {
  protected readonly face = face;
  protected readonly scene = scene;
  /**
   * Unix time in whole seconds, taken once when the board is created: 8076 seconds ahead is 2
   * hours, 14 minutes and 36 seconds.
   */
  protected readonly soon = Math.floor(Date.now() / 1000) + 8076;
  protected readonly chapters: readonly { icon: IconName; chapter: CourseChapter }[] = [
    { icon: 'play', chapter: chapter('1', '先写不做什么', '728', true) },
    { icon: 'sound', chapter: chapter('2', '一张计划单长什么样', '1122') },
    { icon: 'lock', chapter: chapter('3', '进场理由不超过两条', '920') },
  ];
}
