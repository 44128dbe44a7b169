import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AreaCodeRecord } from '../../../../contract/common/general';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { AreaCodes } from '../../components/fields/area-codes';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';

/** The country that the user is from, or that of a phone number. Closes with its record. */
@Component({
  selector: 'app-edit-country',
  imports: [IconDirective, ListStateComponent, PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'modal.editUserinfo.title.editCountry' | translate"
      [label]="'common.button.defind' | translate"
      [isDisabled]="!selected()"
      [isWaiting]="saving.isWaiting()"
      (confirmed)="submit()"
    >
      <div role="radiogroup" [attr.aria-label]="'modal.editUserinfo.title.editCountry' | translate">
        @for (area of rows(); track area.countriesCode) {
          <app-picker-row isSingle [isChosen]="area.countriesNum === marked()" (chosen)="selected.set(area)">
            <span class="box">
              @if (area.national_flag; as address) {
                <img class="flag" [src]="address" alt="" />
              } @else {
                <svg icon="globe"></svg>
              }
            </span>
            <span class="grow">
              {{ area.countriesName }}
              <small class="num">{{ area.countriesNum }} / {{ area.countriesCode }}</small>
            </span>
          </app-picker-row>
        } @empty {
          <app-list-state [list]="areas" />
        }
      </div>
    </app-picker-frame>
  `,
  styles: `
    .box {
      flex: none;
      width: 36px;
      padding-left: 4px;
      color: var(--vt-font-color-030);
    }
    .flag {
      margin: 0;
    }
    .grow {
      padding: 8px 0;
    }
  `,
})
export class EditCountryPage {
  private readonly common = inject(CommonService);
  protected readonly areas = inject(AreaCodes);
  readonly countryList = input<readonly AreaCodeRecord[]>([]);
  /** Marks the areas with this code from the start. */
  readonly area_code = input<string>();
  /** The choice is for something else than the own profile: nothing is saved. */
  readonly isOnlyChosen = input(false);

  /** Whoever opens the dialog before the list is there waits in it. */
  protected readonly rows = computed(() => (this.countryList().length ? this.countryList() : this.areas.list()));
  protected readonly saving = new ProfileSaving();
  protected readonly selected = signal<AreaCodeRecord | undefined>(undefined);
  /** Areas that share a code are marked together. */
  protected readonly marked = computed(() => this.selected()?.countriesNum ?? this.area_code());

  protected submit(): void {
    const area = this.selected();
    if (!area) return;
    if (this.isOnlyChosen()) void this.common.closeModal(area);
    else void this.saving.save({ country: area.countriesCode }, area, 'ucenter.label.operationSuccessful');
  }
}
