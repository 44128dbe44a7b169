import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { reportType } from '../../../components/community/report-reasons';
import { ReportWriting } from '../../../components/community/report-writing';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import { CommonService } from '../../../service/common.service';
import { Leaving } from '../../../service/leaving';
import { UcenterService } from '../../../service/ucenter.service';

const submitLock = 1000;

/** The case against a user: what happened, pictures of it, and whether to block the user at once. */
@Component({
  selector: 'app-report-user-form',
  imports: [
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PictureTilesComponent,
    TranslatePipe,
  ],
  templateUrl: './report-user-form.page.html',
  styleUrl: './report-user-form.page.css',
})
export class ReportUserFormPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly leaving = new Leaving();
  private readonly ucenterService = inject(UcenterService);
  private lockedUntil = 0;

  readonly target_id = input('');
  readonly target_category = input('');
  readonly nickname = input('');
  protected readonly reason = computed(() => reportType(this.target_category()));

  protected readonly writing = new ReportWriting();
  protected readonly isBlock = signal(true);

  ngOnInit(): void {
    this.writing.begin({ target: '4', target_id: this.target_id() });
  }

  protected toogleBlock(): void {
    this.isBlock.update((isBlock) => !isBlock);
  }

  /** The user is blocked even when the report doesn't get through. */
  protected submit(): void {
    if (Date.now() < this.lockedUntil) return;
    this.lockedUntil = Date.now() + submitLock;
    if (!this.writing.content().trim()) {
      this.common.openErrToast(this.common.getLangByPath('ucenter.tips.inputFeedContent'));
      return;
    }
    void this.writing.send(this.target_category()).then((isSent) => isSent && this.leaving.goBack());
    if (this.isBlock()) this.ucenterService.banuser(this.target_id());
  }
}
