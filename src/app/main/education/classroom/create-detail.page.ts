import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { FilmComponent } from '../../../components/common/film/film.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { readingSize } from '../../../service/reading-size';
import { Sending } from '../../../service/sending';
import { whenUserChanges } from '../../../service/user-changes';
import { SingleRecord } from '../../../utils/single-record';
import { noteDeed } from '../../../utils/up-to-date';

/** A lesson: its film or its text, and what one thinks of it, which is final. */
@Component({
  selector: 'app-create-detail',
  imports: [
    CountedPipe,
    DateFormatPipe,
    FilmComponent,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    ReadingComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './create-detail.page.html',
  styleUrls: ['../story.css', './create-detail.page.css'],
})
export class CreateDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');

  protected readonly lesson = new SingleRecord(() => this.http.post('?route=cms/creator_course/info', { id: this.id }));
  protected readonly detailFontSize = readingSize();
  protected readonly sending = new Sending();

  constructor() {
    this.lesson.load();
    this.watchHistory();
    whenUserChanges(() => {
      this.lesson.load();
      this.watchHistory();
    });
  }

  protected like(): void {
    const like = { target_id: this.id, like_type: 'creator_course' };
    this.say(() => this.http.post('?route=common/user_action/do_like', like), { like_status: '1' });
  }

  protected step(): void {
    const dislike = { target_id: this.id, hit_type: 'creator_course' };
    this.say(() => this.http.post('?route=common/user_action/do_dislike', dislike), { hit_status: '1' });
  }

  private say(
    request: () => ReturnType<HttpService['post']>,
    result: Partial<Record<'like_status' | 'hit_status', '1'>>,
  ): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    this.sending.run(request(), () => {
      noteDeed();
      this.lesson.record.update((lesson) => lesson && { ...lesson, ...result });
    });
  }

  private watchHistory(): void {
    const request = this.http.post('?route=cms/creator_course/edit_watch_history', { course_id: this.id });
    request.subscribe({ error: () => undefined });
  }
}
