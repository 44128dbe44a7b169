import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { CommonService } from '../../../service/common.service';
import { storedReadingSize } from '../../../utils/reading-size';
import { parseTime, readAnnouncement } from './announcement-data';

/** One announcement, which came whole with the address. */
@Component({
  selector: 'app-announcement',
  imports: [IonContent, IonHeader, PageBarComponent, ReadingComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'cms.title.announcement' | translate" /></ion-header>
    <ion-content class="card">
      @if (announcement(); as announcement) {
        <h1>{{ announcement.title }}</h1>
        <p class="when num">{{ parseTime(announcement.page_time) }}</p>
        <app-reading [class]="'read-' + readingSize" [content]="announcement.content" />
      } @else {
        <div class="nothing" role="alert">
          <img src="assets/images/failed_icon.svg" alt="" />
          <p>{{ 'cms.tips.unreadable' | translate }}</p>
          <button class="btn soft" (click)="common.gotoBack()">{{ 'common.button.back' | translate }}</button>
        </div>
      }
    </ion-content>
  `,
  styleUrl: './notes.css',
  styles: '.nothing { padding-top: 96px; }',
})
export class AnnouncementPage {
  protected readonly common = inject(CommonService);
  /** A JSON object, encoded for an address. */
  readonly data = input('');

  protected readonly readingSize = storedReadingSize();
  protected readonly parseTime = parseTime;
  protected readonly announcement = computed(() => readAnnouncement(this.data()));
}
