/*
 * Lays out one row from a title and an optional cover, with a line below it unless it is the last
 * child of its parent. A single class answers to two selectors and is exported under two names, so
 * a change here reaches both uses.
 */
import { Component, input } from '@angular/core';

/** A news row: the title, and its cover where there is one. Forms and notices know it under a name of their own. */
@Component({
  selector: 'app-forms-item, app-notice-item',
  template: `
    <div class="text">
      <h3 [class.beside]="data().coverImg">{{ data().title }}</h3>
      <p><span>12:18</span><span>32评论</span></p>
    </div>
    @if (data().coverImg; as cover) {
      <img [src]="cover" alt="" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--vt-space-3);
      padding-bottom: 20px;
      margin-bottom: 20px;
      border-bottom: var(--vt-hair) solid var(--vt-line);
    }
    :host(:last-child) {
      margin: 0;
      border: 0;
    }
    .text {
      flex: 3;
      min-width: 0;
    }
    h3 {
      font-size: 1rem;
      line-height: 1.86;
    }
    .beside {
      display: -webkit-box;
      height: 3.25rem;
      line-height: 1.625rem;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow: hidden;
    }
    p {
      display: flex;
      gap: 12px;
      font-size: 0.75rem;
      color: var(--vt-font-color-050);
    }
    img {
      flex: none;
      width: 123px;
      height: 77px;
      border-radius: 8px;
      object-fit: cover;
      filter: brightness(var(--vt-picture-dim));
    }
  `,
})
export class FormsItemComponent {
  /**
   * An empty cover counts as none: no image, and a title of any height. With a cover the title
   * gets 3.25rem, two lines of 1.625rem, and is cut after the second.
   */
  readonly data = input.required<{ title: string; coverImg?: string }>();
  readonly index = input(0);
}

/**
 * The same class, not a copy: importing it under either name makes both selectors available.
 */
export { FormsItemComponent as NoticeItemComponent };
