import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FeedbackType } from '../../components/community/report-writing';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';

const names = ['modal.label.suggestion', 'modal.label.complaints', 'modal.label.leaveMessage'];

/** What kind of feedback somebody gives. Closes with the type that was tapped. */
@Component({
  selector: 'app-select-feedback-type',
  imports: [PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'modal.title.selectFeedbackType' | translate"
      [label]="'common.button.defind' | translate"
      (confirmed)="submit()"
    >
      <div role="radiogroup" [attr.aria-label]="'modal.title.selectFeedbackType' | translate">
        @for (one of types; track one.type) {
          <app-picker-row isSingle [isChosen]="one.type === marked()" (chosen)="choose(one)">
            <span class="grow">{{ one.value }}</span>
          </app-picker-row>
        }
      </div>
    </app-picker-frame>
  `,
  styles: 'app-picker-row { --from: var(--vt-edge); }',
})
export class SelectFeedbackTypePage {
  private readonly common = inject(CommonService);
  readonly type = input(1);

  protected readonly types = names.map((key, index): FeedbackType => ({
    type: index + 1,
    value: this.common.getLangByPath(key),
  }));
  protected readonly marked = linkedSignal(() => this.type());
  private tapped?: FeedbackType;

  protected choose(one: FeedbackType): void {
    this.tapped = one;
    this.marked.set(one.type);
  }

  protected submit(): void {
    void this.common.closeModal(this.tapped);
  }
}
