import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../../../contract/community/group';
import { feePeriods } from '../../../../components/groups/manage/fees';
import { GroupedPipe } from '../../../../pipes/grouped.pipe';

/** What a fee-based circle costs, for those who only read it. */
@Component({
  selector: 'app-fee-list',
  imports: [GroupedPipe, TranslatePipe],
  template: `
    <h2 class="heading">{{ 'groupSetting.label.fees' | translate }}</h2>
    <div class="group">
      <div class="cell">
        <span class="grow">{{ 'groupSetting.label.validity_type' | translate }}</span>
        <span class="value">{{ 'groupSetting.label.charge_method' | translate }}</span>
      </div>
      @for (period of offered(); track period.name) {
        <div class="cell">
          <span class="grow">{{ period.label | translate }}</span>
          <span class="value num"
            >{{ circle()[period.name] | grouped }} {{ 'groupSetting.label.species' | translate }}</span
          >
        </div>
      }
    </div>
  `,
  styles: '.cell { --from: 12px; }',
})
export class FeeListComponent {
  readonly circle = input.required<Group>();
  protected readonly offered = computed(() => feePeriods.filter(({ name }) => Number(this.circle()[name])));
}
