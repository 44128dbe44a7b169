import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import type { QaCastingFilter } from '../../components/qa/dialog-answers';
import { CommonService } from '../../service/common.service';

interface Query {
  keywords: string;
  price_range: string;
  tag: string;
  consult_range: string;
  rate_score: string;
}

type Chosen = Omit<QaCastingFilter, 'keyword'>;
interface Section {
  heading: string;
  member: keyof Chosen;
  chips: { value: string; text: string }[];
}

const subjects = [
  'qa.label.labelList.Gold',
  'qa.label.labelList.Silver',
  'qa.label.labelList.ForeignExchange',
  'qa.label.labelList.Futures',
  'qa.label.labelList.KLine',
  'qa.label.labelList.PreciousMetals',
  'qa.label.labelList.LookLongAndLookShort',
  'qa.label.labelList.Index',
  'qa.label.labelList.ChasingUpAndKillingDown',
];
const volumes = [
  'qa.label.consultationVolumeList.v1',
  'qa.label.consultationVolumeList.v2',
  'qa.label.consultationVolumeList.v3',
  'qa.label.consultationVolumeList.v4',
  'qa.label.consultationVolumeList.v5',
  'qa.label.consultationVolumeList.v6',
];
const stars = [
  'qa.label.evaluateList.oneStar',
  'qa.label.evaluateList.twoStars',
  'qa.label.evaluateList.threeStars',
  'qa.label.evaluateList.fourStars',
  'qa.label.evaluateList.fiveStars',
];

/** Which answerers one looks for. A choice can be changed, not taken back. */
@Component({
  selector: 'app-qa-casting',
  imports: [FormsModule, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'qa.label.casting' | translate"
      [label]="'qa.label.sure' | translate"
      (confirmed)="confirm()"
    >
      <h2 id="qa-keyword">{{ 'qa.label.keyword' | translate }}</h2>
      <div class="input">
        <input
          type="text"
          maxlength="80"
          aria-labelledby="qa-keyword"
          [placeholder]="'qa.label.inputKeyword' | translate"
          [(ngModel)]="keyword"
        />
      </div>
      @for (section of sections(); track section.member) {
        <h2>{{ section.heading | translate }}</h2>
        <div class="chips" role="radiogroup" [attr.aria-label]="section.heading | translate">
          @for (chip of section.chips; track chip.value) {
            @let isOn = chosen()[section.member] === chip.value;
            <button
              type="button"
              role="radio"
              class="chip"
              [class.on]="isOn"
              [attr.aria-checked]="isOn"
              (click)="choose(section.member, chip.value)"
            >
              {{ chip.text }}
            </button>
          }
        </div>
      }
    </app-picker-frame>
  `,
  styles: `
    h2 {
      padding: 16px var(--vt-edge) 8px;
      font-size: var(--vt-text-body);
    }
    .input {
      margin: 0 var(--vt-edge);
    }
    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: 12px 8px;
      padding: 0 var(--vt-edge);
    }
    .chips:last-child {
      padding-bottom: calc(24px + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class QaCastingPage implements OnInit {
  private readonly common = inject(CommonService);
  readonly qa_params = input.required<Query>();

  protected readonly keyword = signal('');
  protected readonly chosen = signal<Chosen>({ price: '', label: '', consultation: '', evaluate: '' });
  protected readonly sections = computed<Section[]>(() => {
    const text = (key: string) => this.common.getLangByPath(key);
    const inOrder = (texts: string[]) => texts.map((one, index) => ({ value: String(index + 1), text: one }));
    return [
      {
        heading: 'qa.label.price',
        member: 'price',
        chips: inOrder(['1-49', '50-99', '100-199', '200-499', text('qa.label.above500')]),
      },
      {
        heading: 'qa.label.label',
        member: 'label',
        chips: subjects.map(text).map((one) => ({ value: one, text: one })),
      },
      { heading: 'qa.label.consultationVolume', member: 'consultation', chips: inOrder(volumes.map(text)) },
      { heading: 'qa.label.evaluate', member: 'evaluate', chips: inOrder(stars.map(text)) },
    ];
  });

  ngOnInit(): void {
    const { keywords, price_range, tag, consult_range, rate_score } = this.qa_params();
    this.keyword.set(keywords);
    this.chosen.set({ price: price_range, label: tag, consultation: consult_range, evaluate: rate_score });
  }

  protected choose(member: keyof Chosen, value: string): void {
    this.chosen.update((chosen) => ({ ...chosen, [member]: value }));
  }

  protected confirm(): void {
    const filter: QaCastingFilter = { keyword: this.keyword(), ...this.chosen() };
    void this.common.closeModal(filter);
  }
}
