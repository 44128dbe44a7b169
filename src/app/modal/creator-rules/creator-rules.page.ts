import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';

/** What it takes to become a certified creator. */
@Component({
  selector: 'app-creator-rules',
  imports: [PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame [title]="'authen.label.creatorRulesTip1' | translate" [hasConfirm]="false">
      <p class="ink-070">{{ 'authen.label.creatorRulesTip2' | translate }}</p>
      <ol>
        @for (rule of rules; track rule) {
          <li>
            <b class="num">{{ $index + 1 }}</b>{{ rule | translate }}
          </li>
        }
      </ol>
    </app-picker-frame>
  `,
  styles: `
    p {
      padding: 12px var(--vt-edge) 4px;
    }
    li {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 48px;
      padding: 0 var(--vt-edge);
    }
    b {
      flex: none;
      display: grid;
      place-items: center;
      width: 24px;
      height: 24px;
      border-radius: 50%;
      background: var(--vt-accent-soft);
      color: var(--vt-accent);
      font-size: var(--vt-text-small);
    }
  `,
})
export class CreatorRulesPage {
  protected readonly rules = [
    'authen.label.creatorRulesTip3',
    'authen.label.creatorRulesTip4',
    'authen.label.creatorRulesTip5',
  ];
}
