/*
 * Shows one chapter as a button with an icon, its number and name, and below them, as the inputs
 * allow, its length, a note that it is being studied and a preview tag. It has no output of its
 * own: the click bubbles from the button to the host element, where the parent listens and decides
 * what happens.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../contract/edu/course';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';
import { formatVideoTime } from './course-rules';

/**
 * A chapter in the list of a course. The sign before it says what a tap does.
 *   <app-chapter-row icon="play" hasTime [chapter]="chapter" [place]="$index + 1" (click)="gotoStudy(chapter)" />
 */
@Component({
  selector: 'app-chapter-row',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" [class.on]="isCurrent()" [attr.aria-current]="isCurrent() || null">
      <svg class="i-20" [icon]="icon()"></svg>
      <span class="grow">
        <span class="cut-2">1-{{ place() }} {{ chapter().name }}</span>
        <small class="num">
          @if (hasTime()) {
            <span>{{ formatVideoTime(chapter().duration) }}</span>
          }
          @if (isCurrent()) {
            <span>{{ 'education.text.studying' | translate }}</span>
          }
          @if (hasPreview() && chapter().is_preview === '1') {
            <span class="tag blue">{{ 'education.text.preview' | translate }}</span>
          }
        </small>
      </span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }
    :host(:not(:first-child))::before {
      content: '';
      position: absolute;
      top: 0;
      left: 52px;
      right: 0;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 64px;
      padding: 8px var(--vt-edge);
      background: var(--vt-card);
      text-align: start;
    }
    .i,
    small {
      color: var(--vt-font-color-050);
    }
    small {
      display: flex;
      align-items: center;
      gap: 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
    .on,
    .on .i,
    .on small {
      color: var(--vt-accent);
    }
    .on .cut-2 {
      font-weight: var(--vt-weight-strong);
    }
    .tag {
      top: 0;
    }
  `,
})
export class ChapterRowComponent {
  /**
   * Its `is_preview` is compared with the string '1', so the number 1 would show no tag.
   */
  readonly chapter = input.required<CourseChapter>();
  /** In the list, from 1. */
  readonly place = input.required<number>();
  readonly icon = input.required<IconName>();
  /**
   * The transform lets the bare attribute count as true; without it no length is shown.
   */
  readonly hasTime = input(false, { transform: booleanAttribute });
  /**
   * On unless the parent turns it off, and even then the tag appears just for chapters marked as
   * previews.
   */
  readonly hasPreview = input(true, { transform: booleanAttribute });
  /**
   * Has no transform, unlike the two above, so it has to be bound to a boolean. When false,
   * `aria-current` is removed from the button instead of being set to "false".
   */
  readonly isCurrent = input(false);
  /**
   * A template reaches only members of its class, so the imported function is held here.
   */
  protected readonly formatVideoTime = formatVideoTime;
}
