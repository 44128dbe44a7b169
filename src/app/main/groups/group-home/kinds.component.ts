import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { mine, recommend, type SquareLists } from './square-lists';

/** One's own circles, the recommended ones, and each category, in a row to choose from. */
@Component({
  selector: 'app-kinds',
  imports: [TranslatePipe],
  template: `
    <nav class="kinds" role="tablist">
      @for (kind of kinds(); track kind.type) {
        <button
          type="button"
          role="tab"
          class="chip"
          [class.on]="lists().cardType() === kind.type"
          [attr.aria-selected]="lists().cardType() === kind.type"
          (click)="chosen.emit(kind.type)"
        >
          {{ kind.label | translate }}
        </button>
      }
    </nav>
  `,
  styles: ':host { display: block; background: var(--vt-card); }',
})
export class KindsComponent {
  readonly lists = input.required<SquareLists>();
  readonly chosen = output<string>();
  /** The server's categories are words of their own. */
  protected readonly kinds = computed(() => [
    { type: mine, label: 'community.group.label.mine' },
    { type: recommend, label: 'community.group.label.recommended' },
    ...this.lists()
      .groupType()
      .map((type) => ({ type, label: type })),
  ]);
}
