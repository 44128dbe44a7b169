import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ListedInstitution } from '../../../../contract/institution/institution';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { UserPages } from '../../components/people/user-pages';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { HttpService } from '../../service/http.service';
import { loadAhead } from '../../utils/load-ahead';
import { PagedList } from '../../utils/paged-list';
import { CustomerService } from './customer-service';

/** All institutions, each with the way to its customer service. */
@Component({
  selector: 'app-institutional',
  imports: [
    DateFormatPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    MzqheadPipe,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'common.pageTitle.cs' | translate" /></ion-header>
    <ion-content>
      <app-long-list shape="person" [list]="list">
        <ng-template [rowOf]="list" let-row>
          <div class="row">
            <button type="button" class="row grow" (click)="goUserHome(row)">
              <img alt="" [src]="row.icon | mzqhead: 120 : 120" />
              <span class="grow">
                <span class="name">
                  <b>{{ row.name }}</b><svg icon="role-house" class="i-16 role"></svg>
                </span>
                <span class="when num">{{ row.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</span>
              </span>
            </button>
            <button type="button" class="btn mini soft" (click)="checkCs(row)">
              {{ 'common.pageTitle.contactCS' | translate }}
            </button>
          </div>
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    div.row {
      gap: 8px;
      min-height: 68px;
      padding: 0 var(--vt-edge);
      background: var(--vt-card);
    }
    button.row {
      gap: 12px;
      min-height: 68px;
      padding: 8px 0;
      text-align: left;
    }
    .name {
      height: auto;
      line-height: inherit;
    }
    img {
      flex: none;
      width: 44px;
      height: 44px;
      border-radius: 50%;
    }
    .when {
      display: block;
    }
  `,
})
export class InstitutionalPage {
  private readonly customerService = inject(CustomerService);
  private readonly http = inject(HttpService);
  private readonly userPages = inject(UserPages);

  protected readonly list = new PagedList<ListedInstitution>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=institution/institution/get', { page, pageSize: 30 }),
    refreshDelay: 1500,
  });

  constructor() {
    this.list.start();
    loadAhead(() => import('./institution-home.page'));
  }

  protected checkCs({ id }: ListedInstitution): void {
    this.customerService.checkOnlineCs(id);
  }

  protected goUserHome({ id, uid, icon: mzqheadimg, name: nickname }: ListedInstitution): void {
    this.userPages.gotoUserHome({ uid, nickname, mzqheadimg, gid: '30', institution: { id } });
  }
}
