import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { loadAhead } from '../../../utils/load-ahead';

interface Entry {
  icon: IconName;
  label: string;
  path: string;
}

/** What the reader is to others: his profile, whom he follows and who follows him. */
@Component({
  selector: 'app-community-setting',
  imports: [IconDirective, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar inHost [title]="'ucenter.title.communitySetting' | translate" /></ion-header>
    <ion-content>
      <div class="group">
        @for (entry of entries; track entry.path) {
          <button class="cell" (click)="open(entry)">
            <svg [icon]="entry.icon"></svg>
            <span class="grow">{{ entry.label | translate }}</span>
            <svg icon="next" class="i-16 go"></svg>
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: '.group { margin-top: var(--vt-space-4); }',
})
export class CommunitySettingPage {
  private readonly common = inject(CommonService);
  protected readonly entries: Entry[] = [
    { icon: 'pen', label: 'ucenter.title.editUserInfo', path: 'tabs/ucenter/edit-userinfo' },
    { icon: 'follow', label: 'ucenter.title.myAttentionList', path: 'tabs/ucenter/my-attention-list' },
    { icon: 'people', label: 'ucenter.title.myFans', path: 'tabs/ucenter/my-fans' },
  ];

  constructor() {
    loadAhead(() => import('../profile/edit-userinfo.page'));
  }

  protected open({ label, path }: Entry): void {
    this.common.gotoDetail(path, null, { needlogin: true, name: this.common.getLangByPath(label) });
  }
}
