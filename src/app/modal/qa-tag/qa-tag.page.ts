import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';

const [max_tab, longest] = [5, 15];
const recommended = [
  'qa.label.tagsRecommend.PreciousMetals',
  'qa.label.tagsRecommend.FuturesTradingExperts',
  'qa.label.tagsRecommend.IndexAnalysis',
  'qa.label.tagsRecommend.Stocks',
  'qa.label.tagsRecommend.HongKongStockAnalysis',
  'qa.label.tagsRecommend.Silver',
  'qa.label.tagsRecommend.Gold',
  'qa.label.tagsRecommend.KLineAnalyst',
  'qa.label.tagsRecommend.Futures',
  'qa.label.tagsRecommend.USstocks',
];

/** Subjects by which others find an answerer: some of ours, or his own. */
@Component({
  selector: 'app-qa-tag',
  imports: [FormsModule, IconDirective, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'qa.label.personalLabel' | translate"
      [label]="'qa.label.sure' | translate"
      (confirmed)="submit()"
    >
      <div class="chips">
        @for (tag of tags(); track tag) {
          <span class="chip on">
            {{ tag }}
            <button
              type="button"
              [attr.aria-label]="('common.button.remove' | translate) + tag"
              (click)="delTab($index)"
            >
              <svg icon="close" class="i-12"></svg>
            </button>
          </span>
        } @empty {
          <span class="small ink-050">{{ 'qa.tips.noTags' | translate }}</span>
        }
      </div>
      <form class="input" (ngSubmit)="enterTag()">
        <input
          type="text"
          name="tag"
          enterkeyhint="done"
          [placeholder]="'qa.label.inputYourTag' | translate"
          [attr.aria-label]="'qa.label.inputYourTag' | translate"
          [(ngModel)]="typed"
        />
        <button class="btn text">{{ 'qa.label.add' | translate }}</button>
      </form>
      <h2>{{ 'qa.label.recommend' | translate }}</h2>
      <div class="chips">
        @for (tag of recommendedTags; track tag) {
          <button
            type="button"
            class="chip"
            [class.on]="hasTag(tag)"
            [attr.aria-pressed]="hasTag(tag)"
            (click)="addTab(tag)"
          >
            {{ tag }}
          </button>
        }
      </div>
    </app-picker-frame>
  `,
  styles: `
    .chips {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px 8px;
      min-height: 64px;
      padding: 8px var(--vt-edge);
    }
    .chip button {
      position: relative;
      display: flex;
    }
    .chip button::after {
      content: '';
      position: absolute;
      z-index: 1;
      inset: -16px -12px;
    }
    .input {
      margin: 0 var(--vt-edge);
    }
    input {
      flex: 1;
      min-width: 0;
    }
    h2 {
      padding: 16px var(--vt-edge) 0;
      font-size: var(--vt-text-body);
    }
  `,
})
export class QaTagPage {
  private readonly common = inject(CommonService);
  readonly the_tag = input<readonly string[]>([]);
  protected readonly tags = linkedSignal(() => this.the_tag());
  protected readonly typed = signal('');
  /** As they are called in the language of the moment. */
  protected readonly recommendedTags = recommended.map((key) => this.common.getLangByPath(key));

  protected addTab(tag: string): void {
    if (this.tags().length >= max_tab) this.warn('qa.label.labelIsMax');
    else if (this.hasTag(tag)) this.warn('qa.label.hasTheLabel');
    else this.tags.update((tags) => [...tags, tag]);
  }

  protected enterTag(): void {
    const tag = this.typed();
    const before = this.tags();
    if (!tag) this.warn('qa.label.labelNotNull');
    else if (tag.length > longest) this.warn('qa.label.labelToLongth');
    else this.addTab(tag);
    if (this.tags() !== before) this.typed.set('');
  }

  protected delTab(index: number): void {
    this.tags.update((tags) => tags.filter((_, place) => place !== index));
  }

  protected hasTag(tag: string): boolean {
    return this.tags().includes(tag);
  }

  protected submit(): void {
    void this.common.closeModal(this.tags());
  }

  private warn(key: string): void {
    this.common.openWarningToast(this.common.getLangByPath(key));
  }
}
