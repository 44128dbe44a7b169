import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { watch } from '../../../service/shared-records';
import { type Circle, Circles } from './circles';

const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_150,h_150/quality,q_100';

/** A group that was found. Who wants to join it does so on its own page. */
@Component({
  selector: 'app-circle-row',
  imports: [IconDirective, TranslatePipe],
  template: `
    @let found = shown();
    <button class="row grow" (click)="clickGroupItem()">
      <span class="picture">
        @if (found.cover && found.cover !== '0') {
          <img alt="" decoding="async" [src]="found.cover + thumbnail" />
        } @else {
          <svg icon="people" class="i-20"></svg>
        }
      </span>
      <span class="grow">
        <b class="cut">{{ found.name }}</b>
        <small class="num cut">
          {{ found.join_number }} {{ 'community.group.label.join_number' | translate }} .
          {{ 'community.group.label.artic_number' | translate }} {{ found.add_article_times }}
        </small>
      </span>
      @if (found.joined !== '0') {
        <span class="small ink-050">{{ 'community.group.label.has_join' | translate }}</span>
      }
    </button>
    @if (found.joined === '0') {
      <button class="btn mini soft" (click)="clickGroupItem()">+{{ 'community.group.label.join' | translate }}</button>
    }
  `,
  styleUrl: './row.css',
  host: { class: 'cell person' },
})
export class CircleRowComponent {
  private readonly circles = inject(Circles);

  readonly group = input.required<Circle>();
  readonly opened = output<void>();
  protected readonly shown = watch(this.group);
  protected readonly thumbnail = thumbnail;

  protected clickGroupItem(): void {
    this.opened.emit();
    this.circles.goGroupHome(this.group());
  }
}
