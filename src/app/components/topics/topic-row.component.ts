/*
 * Turns a native button into a list row, so clicks are bound by the parent on the element itself
 * and no output is needed. The picture's address gets a suffix that asks the image server for a
 * small version; without a picture an icon fills the same box.
 */
import { Component, input } from '@angular/core';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { IconDirective } from '../common/icon/icon.directive';

/**
 * Three times the box of 120 by 80, for dense screens. It begins with a question mark, so the
 * address before it must not have a query yet.
 */
const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_360,h_240/quality,q_90';

/**
 * A topic, or an article of one, in a list: its picture, its title and what stands between the tags.
 *   <button app-topic-row [title]="topic.title" [picture]="topic.cover" (click)="…">12 …</button>
 */
@Component({
  selector: 'button[app-topic-row]',
  imports: [CalmSrcDirective, IconDirective],
  template: `
    <span class="still">
      @if (picture() && picture() !== '0') {
        <img alt="" decoding="async" [calmSrc]="picture() + thumbnail" />
      } @else {
        <svg icon="doc"></svg>
      }
    </span>
    <span class="lines">
      <b class="cut-2">{{ title() }}</b>
      <span class="small ink-050 num"><ng-content /></span>
    </span>
  `,
  styles: `
    :host {
      width: calc(100% - 2 * var(--vt-edge));
      margin: 0 var(--vt-edge);
      text-align: start;
    }
    :host(:active) {
      opacity: 0.6;
    }
    .still {
      flex: none;
      display: grid;
      place-items: center;
      width: 120px;
      height: 80px;
      overflow: hidden;
      border-radius: var(--vt-radius);
      background: var(--vt-bone);
      color: var(--vt-font-color-030);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
      filter: brightness(var(--vt-picture-dim));
    }
    .lines {
      justify-content: space-between;
    }
  `,
  host: { type: 'button', class: 'media' },
})
export class TopicRowComponent {
  readonly title = input.required<string>();
  /**
   * Undefined, an empty text and '0' all mean that there is no picture.
   */
  readonly picture = input<string | undefined>();
  /**
   * Templates see only members of the class, not constants of the module.
   */
  protected readonly thumbnail = thumbnail;
}
