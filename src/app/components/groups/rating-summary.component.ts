import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StarsComponent } from '../common/stars/stars.component';
import type { Ratings } from './ratings';

/** The average of a circle's ratings, and how many there are; nothing without any. */
@Component({
  selector: 'app-rating-summary',
  imports: [StarsComponent, TranslatePipe],
  template: `
    @if (ratings().list.items().length) {
      <b class="num">{{ ratings().average() }}</b>
      <span class="grow">
        <app-stars [value]="ratings().average()" />
        <small class="num">{{ 'community.group.label.person_rating' | translate: { value: ratings().count() } }}</small>
      </span>
      <small class="num">{{ 'community.group.label.full_marks' | translate }}</small>
    }
  `,
  styles: `
    :host:not(:empty) {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px var(--vt-edge);
      border-bottom: var(--vt-hair) solid var(--vt-line);
      background: var(--vt-card);
    }
    b {
      font-size: var(--vt-text-hero);
      line-height: var(--vt-lead-hero);
    }
    small {
      display: block;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
  `,
})
export class RatingSummaryComponent {
  readonly ratings = input.required<Ratings>();
}
