import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';

export interface AreaCodeOption {
  /** The area's name, as it's kept with the address. */
  label: string;
  code: string;
}

const areas = [
  { label: 'shop.label.mainland', code: '+86' },
  { label: 'shop.label.hongkong', code: '+852' },
  { label: 'shop.label.Macau', code: '+853' },
  { label: 'shop.label.Taiwan', code: '+886' },
] as const;

/** Where an address lies, and with it how its phone numbers begin. Closes with another area than the marked one. */
@Component({
  selector: 'app-choose-area',
  imports: [ChoiceRowComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'shop.label.setArea' | translate" />
    <div class="form" role="radiogroup" [attr.aria-label]="'shop.label.setArea' | translate">
      @for (area of areas; track area.code) {
        <button choice="radio" [on]="area.code === area_code()" (click)="choose(area)">
          {{ area.label | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: `
    .form {
      gap: 0;
      padding: 0 4px 16px;
    }
  `,
})
export class ChooseAreaPage {
  private readonly common = inject(CommonService);
  readonly area_code = input('');
  protected readonly areas = areas;

  protected choose({ label, code }: AreaCodeOption): void {
    if (code === this.area_code()) return;
    void this.common.closeModal({ label: this.common.getLangByPath(label), code });
  }
}
