import { Component, input, output } from '@angular/core';
import { IconDirective } from '../common/icon/icon.directive';
import { setBackground } from '../cover-page/set-background';
import { LoopSliderComponent } from '../home/loop-slider/loop-slider.component';
import { RowOfDirective } from '../long-list/row-of.directive';

/** Anything with a title and a picture. */
export interface Pictured {
  title: string;
  cover?: string;
  image?: string;
}

/** The newest topics as wide pictures that a finger moves: `<app-topic-slides [topics]="topList()" (opened)="…" />` */
@Component({
  selector: 'app-topic-slides',
  imports: [IconDirective, LoopSliderComponent, RowOfDirective],
  template: `
    <app-loop-slider [items]="topics()">
      <ng-template [rowOf]="topics()" let-topic>
        <button class="topic-slide" (click)="opened.emit(topic)">
          <span class="picture" [style]="setBackground(topic.cover ?? topic.image)"></span>
          <span class="caption"><svg icon="trend" class="i-20"></svg>{{ topic.title }}</span>
        </button>
      </ng-template>
    </app-loop-slider>
  `,
  styleUrl: './topic-slides.component.css',
})
export class TopicSlidesComponent<Topic extends Pictured> {
  readonly topics = input.required<readonly Topic[]>();
  readonly opened = output<Topic>();
  protected readonly setBackground = setBackground;
}

/** The slider begins anew when its topics do, not with every further page of them. */
export const areSame = <Topic>(one: readonly Topic[], other: readonly Topic[]): boolean =>
  one.length === other.length && one.every((topic, index) => topic === other[index]);
