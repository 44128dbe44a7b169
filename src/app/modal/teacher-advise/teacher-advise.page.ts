import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CourseDetail } from '../../components/live/course-detail';
import { LiveTeacherComponent } from '../../components/live/live-teacher.component';

/** Who teaches a live course, over its room: open it with the classes `modal-60 no-safe-area-top` and the course's id. */
@Component({
  selector: 'app-teacher-advise',
  imports: [IonContent, IonHeader, ListStateComponent, LiveTeacherComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar isDialog [title]="'education.text.teacherPanel' | translate" /></ion-header>
    <ion-content>
      @if (detail.item(); as course) {
        <app-live-teacher
          heats="education.text.heatWeek"
          asks="education.text.cancelFllow"
          [course]="course"
          [holdData]="detail.holdData()"
        />
      } @else {
        <app-list-state [rows]="1" [list]="detail.found" />
      }
    </ion-content>
  `,
})
export class TeacherAdvisePage {
  readonly id = input.required<string>();
  protected readonly detail = new CourseDetail(() => this.id());

  ionViewDidEnter(): void {
    this.detail.loadData();
  }
}
