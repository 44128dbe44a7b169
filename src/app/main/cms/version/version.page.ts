import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { firstValueFrom } from 'rxjs';
import type { VersionInfo } from '../../../../../contract/sys/version';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { HttpService } from '../../../service/http.service';
import { whenOnline } from '../../../utils/coming-back';
import { storedReadingSize } from '../../../utils/reading-size';
import { storage } from '../../../utils/storage';
import { isMultiple } from '../../../utils/utils';

/** What is new in a version of the client. Whoever has seen it isn't told of that version again. */
@Component({
  selector: 'app-version',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, ReadingComponent],
  template: `
    @if (!isMultiple) {
      <ion-header><app-page-bar title="版本详情" /></ion-header>
    }
    <ion-content class="card">
      @if (info(); as info) {
        <h1>v{{ info.version }} 版本更新说明</h1>
        <p class="when num">发布时间: {{ info.effective_time }}</p>
        @if (info.description) {
          <app-reading [class]="'read-' + readingSize" [content]="info.description" />
        }
      } @else {
        <app-list-state shape="media" [rows]="1" [state]="state()" (retry)="getVersionDetail()" />
      }
    </ion-content>
  `,
  styleUrl: '../notes.css',
})
export class VersionPage implements OnInit {
  private readonly http = inject(HttpService);
  /** The newest one without it. */
  readonly version = input('');

  protected readonly isMultiple = isMultiple();
  protected readonly readingSize = storedReadingSize();
  protected readonly info = signal<VersionInfo | undefined>(undefined);
  protected readonly state = signal<ListFace>('loading');

  constructor() {
    whenOnline(() => this.state() === 'failed' && void this.getVersionDetail());
  }

  ngOnInit(): void {
    void this.getVersionDetail();
  }

  protected async getVersionDetail(): Promise<void> {
    this.state.set('loading');
    const body = { version: this.version(), platform: this.getOS() };
    const request = this.http.post('?route=sys/version/search_current_version', body);
    const answer = await firstValueFrom(request).catch(() => undefined);
    this.state.set(answer?.errcode === '0' ? 'empty' : 'failed');
    if (answer?.errcode === '0' && answer.data) this.checkedVersion(answer.data);
  }

  private checkedVersion(info: VersionInfo): void {
    this.info.set(info);
    storage.write('checked-version', info.version);
  }

  private getOS(): string {
    return storage.read('device_info')?.os ?? 'ios';
  }
}
