import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MainMessage } from '../../../../../contract/sockets/main';
import { HttpService } from '../../../service/http.service';
import { messagesInFront, titleComes, titleLeaves } from '../../../service/short-messages';
import { IconDirective } from '../../common/icon/icon.directive';
import { VectorAnimationComponent } from '../../common/vector-animation/vector-animation.component';
import { goesToPages } from '../../../service/goes-to-pages';
import { takeOnce } from '../once';
import { TakesFocusDirective } from '../takes-focus.directive';

type TitleMessage = MainMessage<'user_title_tips'>;
type Title = TitleMessage['extras']['title'];

/** A newly awarded title, over everything else. A tap anywhere closes it. */
@Component({
  selector: 'app-animate',
  imports: [IconDirective, TakesFocusDirective, TranslatePipe, VectorAnimationComponent],
  templateUrl: './achievement-animate.component.html',
  styleUrl: './achievement-animate.component.css',
})
export class AchievementAnimateComponent {
  private readonly gotoDetail = goesToPages();
  private readonly http = inject(HttpService);

  readonly animate = input<Partial<TitleMessage>>({});

  private readonly awarded = signal<Title | undefined>(undefined);
  /** What was said before it stays readable. */
  protected readonly title = computed(() => (messagesInFront() ? undefined : this.awarded()));

  constructor() {
    effect(() => {
      const message = this.animate();
      if (!message.extras?.title || !takeOnce(message)) return;
      titleComes();
      this.awarded.set(message.extras.title);
    });
  }

  protected close(): void {
    this.awarded.set(undefined);
    titleLeaves();
  }

  protected quickAchievement({ id }: Title): void {
    this.http.post('?route=achievement/user_title/select_to_one_show', { title_id: id }).subscribe(({ errcode }) => {
      if (errcode === '0') this.check();
    });
  }

  protected check(): void {
    this.gotoDetail('achievement', null, { needlogin: false, fullscreen: true });
  }
}
