/*
 * Offers a single choice between all posts of a circle and those with one mark, and closes at the
 * first tap. The rows come from a computed list that depends on whether the circle is paid, while
 * the input record tells which row is shown as chosen. The answer is a fresh record in the same
 * "1" and "0" form; the input is not changed.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import {
  type ContentFilter,
  type ContentFilterState,
  flagLabels,
  flagNames,
  flagsIn,
} from '../../components/groups/manage/post-flags';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';

/** All posts of a circle, or those with one mark. Closes with `{ type }`. */
@Component({
  selector: 'app-group-content-manage',
  imports: [PageBarComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'groupSetting.title.filter' | translate" />
    <div role="radiogroup" [attr.aria-label]="'groupSetting.title.filter' | translate">
      @for (name of names(); track name) {
        <app-picker-row isSingle [isChosen]="data()[name] === '1'" (chosen)="choose(name)">
          <span class="grow">{{ labelOf(name) | translate }}</span>
        </app-picker-row>
      }
    </div>
  `,
  styles: `
    :host {
      background: var(--vt-card);
      padding-bottom: calc(8px + var(--ion-safe-area-bottom, 0px));
    }
    app-picker-row {
      --from: var(--vt-edge);
    }
  `,
})
export class GroupContentManagePage {
  private readonly common = inject(CommonService);
  readonly data = input.required<ContentFilterState>();
  /** Posts of a paid circle have one mark more. Its record may only just be on its way. */
  readonly isPaid = input((): boolean => true);
  /**
   * The input holds a function, hence the two calls: the first reads the input, the second asks
   * for the present state. Signals read inside that function are tracked here, so the rows can
   * change while the dialog is open.
   */
  protected readonly names = computed(() => ['all', ...flagsIn(this.isPaid()())] as const);

  protected labelOf(name: keyof ContentFilter): string {
    return name === 'all' ? 'groupSetting.label.all' : flagLabels[name].name;
  }

  protected choose(chosen: keyof ContentFilter): void {
    // Built from flagNames and not from the rows on show, so a mark that is hidden here still gets
    // its "0". Exactly one key is "1": choosing "all" sets every mark to "0".
    const type = Object.fromEntries(['all', ...flagNames].map((name) => [name, name === chosen ? '1' : '0']));
    void this.common.closeModal({ type });
  }
}
