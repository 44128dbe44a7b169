import { Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { VersionInfo } from '../../../../../contract/sys/version';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { HttpService } from '../../../service/http.service';
import { storedReadingSize } from '../../../utils/reading-size';
import { SingleRecord } from '../../../utils/single-record';
import { storage } from '../../../utils/storage';

/** What is new in a version of the client. Whoever has seen it isn't told of that version again. */
@Component({
  selector: 'app-version',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, ReadingComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'cms.title.version' | translate" /></ion-header>
    <ion-content class="card">
      @if (notes.record(); as info) {
        <h1>v{{ info.version }} {{ 'cms.text.versionNotes' | translate }}</h1>
        <p class="when num">{{ 'cms.text.publishedAt' | translate }} {{ info.effective_time }}</p>
        @if (info.description) {
          <app-reading [class]="'read-' + readingSize" [content]="info.description" />
        }
      } @else {
        <app-list-state shape="news" [rows]="3" [list]="notes" />
      }
    </ion-content>
  `,
  styleUrl: './notes.css',
})
export class VersionPage implements OnInit {
  private readonly http = inject(HttpService);
  /** The newest one without it. */
  readonly version = input('');

  protected readonly readingSize = storedReadingSize();
  protected readonly notes = new SingleRecord(() => {
    const request = { version: this.version(), platform: this.getOS() };
    return this.http
      .post('?route=sys/version/search_current_version', request)
      .pipe(tap(({ errcode, data }) => errcode === '0' && data && this.checkedVersion(data)));
  });

  ngOnInit(): void {
    this.notes.load();
  }

  private checkedVersion({ version }: VersionInfo): void {
    storage.write('checked-version', version);
  }

  private getOS(): string {
    return storage.read('device_info')?.os ?? 'ios';
  }
}
