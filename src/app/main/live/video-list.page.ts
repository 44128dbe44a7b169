import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { VideoListComponent } from '../../components/live/video-list.component';

/** The past courses of one teacher, or without one of all. */
@Component({
  selector: 'app-video-list-page',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe, VideoListComponent],
  template: `
    <ion-header><app-page-bar [title]="'education.text.pastCourses' | translate" /></ion-header>
    <ion-content><app-video-list [teacherId]="teacherId" /></ion-content>
  `,
  styles: 'app-video-list { display: block; padding-top: 12px; }',
})
export class VideoListPage {
  protected readonly teacherId = String(inject(ActivatedRoute).snapshot.params['teacherId'] ?? '');
}
