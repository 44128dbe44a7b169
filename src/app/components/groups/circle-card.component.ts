import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CountedPipe } from '../../pipes/counted.pipe';
import { type Circle, Circles } from '../../service/groups/circles';
import { isFeeBased } from '../../service/groups/prices';
import { watch } from '../../service/shared-records';
import '../common/areas';
import { IconDirective } from '../common/icon/icon.directive';
import { CircleCoverComponent } from './circle-cover.component';

/**
 * A circle in a list: a tap opens it, and what one does with it stands at its end, between the tags.
 *   <app-circle-card [circle]="circle"><app-join-state [circle]="circle" /></app-circle-card>
 * In the reader's own lists `isOwn` shows what he is there, and whether he has pinned or muted it.
 */
@Component({
  selector: 'app-circle-card',
  imports: [CircleCoverComponent, IconDirective, CountedPipe, TranslatePipe],
  templateUrl: './circle-card.component.html',
  styleUrl: './circle-card.component.css',
  host: { class: 'ring', '[class.brief]': 'isBrief()' },
})
export class CircleCardComponent {
  private readonly circles = inject(Circles);

  readonly circle = input.required<Circle>();
  readonly isOwn = input(false, { transform: booleanAttribute });
  /** Without what it is about: the figures alone, which can stand between the tags as `figures`. */
  readonly isBrief = input(false, { transform: booleanAttribute });
  readonly opened = output<void>();

  protected readonly shown = watch(this.circle);
  protected readonly isFeeBased = isFeeBased;
  /** Key of what the reader is there. */
  protected readonly role = computed(() => {
    const circle = this.shown();
    if (!this.isOwn() || circle.is_admin !== '1') return '';
    return this.circles.isOwner(circle)
      ? 'community.group.label.circle_leader'
      : 'community.group.label.circle_manager';
  });

  open(): void {
    this.opened.emit();
    this.circles.open(this.circle());
  }
}
