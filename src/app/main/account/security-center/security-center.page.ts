import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { UcenterService } from '../../../service/ucenter.service';
import { loadAhead } from '../../../utils/load-ahead';
import { stored } from '../../../utils/stored';

interface Entry {
  icon: IconName;
  label: string;
  value: string | undefined;
  path: string;
}

/** Where the user is reached and with what he signs in, and the ways to change it. */
@Component({
  selector: 'app-security-center',
  imports: [IconDirective, IonContent, IonHeader, PageBarComponent, SignInFirstComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'ucenter.label.accountSecurity' | translate" /></ion-header>
    <ion-content>
      @if (token()) {
        <div class="group">
          @for (entry of entries(); track entry.path) {
            <button class="cell" (click)="open(entry)">
              <svg [icon]="entry.icon"></svg>
              <span class="grow facts">
                <span>{{ entry.label | translate }}</span>
                <span class="value num">{{ entry.value || ('ucenter.label.not_set' | translate) }}</span>
              </span>
              <svg icon="next" class="i-16 go"></svg>
            </button>
          }
        </div>
      } @else {
        <app-sign-in-first />
      }
    </ion-content>
  `,
  styles: `
    .group {
      margin-top: var(--vt-space-4);
    }
    /* A long address takes a line of its own. */
    .facts {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      column-gap: 12px;
      padding: 8px 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class SecurityCenterPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly userinfo = stored('userinfo');
  protected readonly token = stored('token');

  protected readonly entries = computed((): Entry[] => {
    const { area_code = '', phone = '', email = '' } = this.userinfo() ?? {};
    return [
      { icon: 'mobile', label: 'ucenter.label.phone', value: phone && `${area_code} ${phone}`, path: changePhone },
      { icon: 'mail', label: 'ucenter.label.email', value: email, path: 'tabs/ucenter/update-email' },
    ];
  });

  constructor() {
    loadAhead(
      () => import('../change-phone/change-phone.page'),
      () => import('../update-email/update-email.page'),
    );
  }

  protected open({ label, path }: Entry): void {
    this.common.gotoDetail(path, null, { name: this.common.getLangByPath(label) });
  }

  /** Both may have been changed on the page above, or on another phone. */
  ionViewWillEnter(): void {
    if (this.http.getToken()) this.ucenterService.fetchUserdata().catch(() => undefined);
  }
}

const changePhone = 'tabs/ucenter/change-phone';
