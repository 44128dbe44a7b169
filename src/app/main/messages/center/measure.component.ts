import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommunityMessage } from '../../../../../contract/common/message';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { InlineButtonComponent } from '../inline-button.component';
import { circleEvents, measures } from './measures';

/** What a circle has done to the reader, or with his membership. A measure that the client doesn't know says nothing. */
@Component({
  selector: 'app-measure',
  imports: [DateFormatPipe, FaceTextDirective, InlineButtonComponent, TranslatePipe],
  template: `
    @let notice = data();
    @let circle = { circle: notice.group_name };
    @if (notice.type === 'administrator_ban_me') {
      <p>
        <app-inline-button [disabled]="!isUnread()">
          <b>{{ 'ucenter.label.prompted' | translate: circle }}</b>
        </app-inline-button>
      </p>
      @if (measure(); as sentence) {
        <p class="what">
          {{ sentence | translate }}
          <app-inline-button class="accent" (click)="gotoCommunityRules()">
            {{ 'ucenter.label.circleRules' | translate }}
          </app-inline-button>
        </p>
      }
    } @else if (pieces(); as sentence) {
      @let name = sentence[1] ? notice.group_name : '';
      @let date = sentence[1] ? (notice.endtime | dateFormat) : '';
      <p class="what">
        <app-inline-button [disabled]="!isUnread()">
          {{ sentence[0] ?? '' | translate: circle }}{{ name }}{{ sentence[1] ?? '' | translate }}{{ date
          }}{{ sentence[2] ?? '' | translate }}
        </app-inline-button>
      </p>
    }
    @if (notice.account) {
      <p class="said-it num" [faceText]="notice.account"></p>
    }
  `,
})
export class MeasureComponent {
  private readonly common = inject(CommonService);

  readonly data = input.required<CommunityMessage>();
  readonly isUnread = input(false);

  protected readonly measure = computed(() => measures[this.data().audit_type]);
  protected readonly pieces = computed(() => circleEvents[this.data().audit_type]);

  protected gotoCommunityRules(): void {
    const name = this.common.getLangByPath('ucenter.label.circleRules');
    this.common.gotoDetail('/tabs/cms/detail-by-code/GROUP_USER_RULES', null, { name });
  }
}
