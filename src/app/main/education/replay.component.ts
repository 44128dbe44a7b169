import { ChangeDetectorRef, Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ReplayVideo } from '../../../../contract/community/video';
import { CalmSrcDirective } from '../../components/common/calm-src/calm-src.directive';
import { FilmComponent } from '../../components/common/film/film.component';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { posterOf } from '../../components/education/chapter-stage.component';
import { formatVideoTime } from '../../components/education/course-rules';
import { UserPages } from '../../components/people/user-pages';

/** A recorded talk: its picture until a tap plays it in its place, and who has spoken. */
@Component({
  selector: 'app-replay',
  imports: [CalmSrcDirective, FilmComponent, IconDirective, TranslatePipe, UserAvatarComponent],
  template: `
    @let talk = video();
    @if (isOpen()) {
      <app-film isInList [id]="'historyVideo' + talk.id" [film]="talk.video_url" [poster]="posterOf(talk.video_url)" />
    } @else {
      <button
        type="button"
        class="pic"
        [attr.aria-label]="('community.text.video' | translate) + ' ' + talk.title + ' ' + length()"
        (click)="play()"
      >
        <img alt="" decoding="async" [calmSrc]="posterOf(talk.video_url)" />
        <span class="play"><svg icon="play" class="fill"></svg></span>
        @if (length(); as length) {
          <span class="on-pic right low">{{ length }}</span>
        }
      </button>
    }
    <button type="button" class="about" (click)="goUserHome()">
      <b class="cut-2">{{ talk.title }}</b>
      <span class="row">
        <app-user-avatar class="out" [width]="24" [height]="24" [avatar]="talk.mzqheadimg" />
        <span class="cut">{{ talk.nickname }}</span>
        <span class="when num">{{ talk.webtime }}</span>
      </span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      padding-top: 12px;
    }
    app-film,
    .pic {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
    }
    .about {
      width: 100%;
      padding: 12px 0;
      text-align: start;
    }
    .row {
      gap: 8px;
      margin-top: 4px;
      font-size: var(--vt-text-small);
    }
    .when {
      flex: none;
      margin-left: auto;
    }
  `,
})
export class ReplayComponent {
  private readonly changes = inject(ChangeDetectorRef);
  private readonly userPages = inject(UserPages);
  private readonly player = viewChild(FilmComponent);

  readonly video = input.required<ReplayVideo>();
  /** Rows of a list are used again for others. */
  protected readonly isOpen = linkedSignal({ source: () => this.video().id, computation: () => false });
  protected readonly length = computed(() => (this.video().duration ? formatVideoTime(this.video().duration) : ''));
  protected readonly posterOf = posterOf;

  /** Phones let it sound only while the tap lasts. */
  protected play(): void {
    this.isOpen.set(true);
    this.changes.detectChanges();
    this.player()?.play();
  }

  protected goUserHome(): void {
    const { expert_uid: uid, nickname, mzqheadimg } = this.video();
    this.userPages.gotoPerson({ uid, nickname, mzqheadimg });
  }
}
