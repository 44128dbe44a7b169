import { Component, computed, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../contract/edu/course';
import { FilmComponent } from '../common/film/film.component';
import { IconDirective } from '../common/icon/icon.directive';
import { ReadingComponent } from '../reading/reading.component';
import { canReadCourse, isVideoCourse } from './course-rules';
import type { ShownCourse } from './courses';

/** The still that the file server makes of a film, at its tenth second. */
export const posterOf = (film: string): string => film && `${film}?x-oss-process=video/snapshot,t_10000,m_fast`;

/** The chapter that is studied: its film or its text, or in their place a lock and the way to buy the course. */
@Component({
  selector: 'app-chapter-stage',
  imports: [FilmComponent, IconDirective, ReadingComponent, TranslatePipe],
  template: `
    @if (isLocked()) {
      <div class="film">
        @if (course().cover; as cover) {
          <img alt="" [src]="cover" />
        }
        <div class="over">
          <svg icon="lock"></svg>
          <span>{{ 'education.text.buyToOpen' | translate }}</span>
          <button type="button" class="btn mini" (click)="buy.emit()">
            {{ 'education.text.buyCourse' | translate }}
          </button>
        </div>
      </div>
    } @else if (!isVideoCourse(course())) {
      <article>
        <h2>{{ chapter()?.name }}</h2>
        <app-reading [class]="'read-' + detailFontSize()" [content]="chapter()?.content ?? ''" />
      </article>
    } @else if (chapter()?.video_url; as address) {
      <app-film [film]="address" [poster]="posterOf(address)" />
    } @else {
      <div class="film"></div>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
    app-film {
      aspect-ratio: 16 / 9;
      border-radius: 0;
    }
    article {
      padding: 16px var(--vt-edge) 24px;
      background: var(--vt-card);
    }
    h2 {
      margin-bottom: 12px;
      font-size: var(--vt-text-head);
      line-height: var(--vt-lead-head);
      overflow-wrap: anywhere;
    }
    /* A low screen keeps room for the chapters. */
    .film,
    app-film {
      max-height: 38vh;
      width: 100%;
    }
  `,
})
export class ChapterStageComponent {
  readonly course = input.required<ShownCourse>();
  readonly chapter = input<CourseChapter>();
  readonly detailFontSize = input('m');
  /** The server sends neither film nor text of what one may not open. What one may open can lack them, too. */
  protected readonly isLocked = computed(() => {
    const [course, chapter] = [this.course(), this.chapter()];
    course.revision();
    return !!chapter && !chapter.video_url && !chapter.content && !canReadCourse(course, chapter);
  });
  readonly buy = output<void>();
  protected readonly isVideoCourse = isVideoCourse;
  protected readonly posterOf = posterOf;
  private readonly film = viewChild(FilmComponent);

  /** Right in the tap that has chosen the chapter. */
  play(): void {
    this.film()?.play();
  }
}
