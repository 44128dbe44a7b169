import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CircleCardComponent } from '../../../components/groups/circle-card.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import type { Circle } from '../../../service/groups/circles';
import { watch } from '../../../service/shared-records';

/** A group that was found. Who wants to join it does so on its own page. */
@Component({
  selector: 'app-circle-row',
  imports: [CircleCardComponent, CountedPipe, TranslatePipe],
  template: `
    @let found = shown();
    <app-circle-card #card isBrief [circle]="group()" (opened)="opened.emit()">
      <span figures>
        {{ found.join_number | counted: ('community.group.label.member_number' | translate) }} .
        {{ 'community.group.label.artic_number' | translate }} {{ found.add_article_times }}
      </span>
      @if (found.joined !== '0') {
        <span class="state">{{ 'community.group.label.has_join' | translate }}</span>
      } @else if (found.apply_status === '0') {
        <span class="state">{{ 'community.text.checking' | translate }}</span>
      } @else {
        <button class="btn mini soft" (click)="card.open()">+{{ 'community.group.label.join' | translate }}</button>
      }
    </app-circle-card>
  `,
})
export class CircleRowComponent {
  readonly group = input.required<Circle>();
  readonly opened = output<void>();
  protected readonly shown = watch(this.group);
}
