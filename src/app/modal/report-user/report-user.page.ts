import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { type ReportChoice } from '../../components/community/report-flow';
import { reportReasons } from '../../components/community/report-reasons';
import { CommonService } from '../../service/common.service';

/** Why a user is reported. The case itself is described on the form that comes next. */
@Component({
  selector: 'app-report-user',
  imports: [IconDirective, IonContent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.text.reportUserTitle' | translate" />
    <ion-content class="card">
      <div class="group">
        @for (reason of reasons; track reason.code) {
          <button class="cell" (click)="choose(reason.code)">
            <span class="grow">{{ reason.label | translate }}</span>
            <svg icon="next" class="i-16 go"></svg>
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: '.group { margin: 0 4px; background: none; } .cell { --from: 12px; }',
})
export class ReportUserPage {
  private readonly common = inject(CommonService);
  readonly type = input('4');
  readonly target = input('4');
  readonly target_id = input.required<string>();
  protected readonly reasons = reportReasons;

  protected async choose(target_category: string): Promise<void> {
    await this.common.closeModal<ReportChoice>({ target_id: this.target_id(), target_category });
  }
}
