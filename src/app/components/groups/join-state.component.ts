import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Circle, Circles } from '../../service/groups/circles';
import { watch } from '../../service/shared-records';

/** At the end of a circle's card: its reader is in, waits, or can join. */
@Component({
  selector: 'app-join-state',
  imports: [TranslatePipe],
  template: `
    @let one = shown();
    @if (one.joined !== '1' && one.apply_status === '0') {
      <span class="state">{{ 'community.group.label.checking' | translate }}</span>
    } @else if (one.joined === '1') {
      <span class="state">{{ 'community.group.label.has_join' | translate }}</span>
    } @else {
      <button type="button" class="btn mini soft" (click)="circles.openJoining(one.id)">
        {{ 'community.group.label.join' | translate }}
      </button>
    }
  `,
  styles: `
    .state {
      font-size: var(--vt-text-small);
      line-height: 32px;
      color: var(--vt-font-color-050);
    }
  `,
})
export class JoinStateComponent {
  protected readonly circles = inject(Circles);
  readonly circle = input.required<Circle>();
  protected readonly shown = watch(this.circle);
}
