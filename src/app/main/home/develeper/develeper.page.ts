import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';

const secrets = new Set(['token', 'secret_key']);

/** As it is stored, without what opens a session. */
function textOf(record: object | null): string {
  if (!record) return '';
  return JSON.stringify(record, (name, value: unknown) => (secrets.has(name) && value ? '***' : value));
}

/** The last records of logins through a host application and of logouts, for whoever looks into a fault. */
@Component({
  selector: 'app-develeper',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header><app-page-bar title="develeper" /></ion-header>
    <ion-content>
      <div class="group">
        @for (trial of trials; track trial) {
          <button type="button" class="cell" (click)="common.gotoDetail(trial)">{{ trial }}</button>
        }
      </div>
      @for (record of records; track record.heading) {
        <section class="sect">
          <h2>{{ record.heading }}</h2>
          <pre>{{ record.text }}</pre>
        </section>
      }
    </ion-content>
  `,
  styleUrl: './develeper.page.css',
})
export class DeveleperPage {
  protected readonly common = inject(CommonService);
  protected readonly trials = ['webrtc', 'online-list'];
  protected readonly records = [
    { heading: 'get Logout', text: textOf(storage.read('develeper_getLogout')) },
    { heading: 'request Success', text: textOf(storage.read('develeper_requestSuccess')) },
    { heading: 'success Error', text: textOf(storage.read('develeper_successError')) },
    { heading: 'http Error', text: textOf(storage.read('develeper_httpError')) },
    { heading: 'multiple Url Param', text: textOf(storage.read('develeper_multipleUrlParam')) },
  ];
}
