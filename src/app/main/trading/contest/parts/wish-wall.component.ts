import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import type { CommunityArticle } from '../../../../../../contract/community/article';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { writeInto } from '../../../../components/contest/write-into';
import { CommonService } from '../../../../service/common.service';
import { EventService } from '../../../../service/event.service';
import { HttpService } from '../../../../service/http.service';
import { SingleRecord } from '../../../../utils/single-record';
import { inView } from '../../../../utils/in-view';
import { listening } from '../../../../utils/listening';
import { firstCharacters, wordsOf } from '../../../../utils/plain-text';
import { divideIntegerEqually } from './pool-progress';

const longest = 28;

const newest = { page: 1, pageSize: 12, sort: 'new' } as const;

/** The words of a wish without its topics. */
function wishOf({ content }: CommunityArticle): string {
  const words = wordsOf(content)
    .replace(/#[^#]+#/g, '')
    .replace(/\s+/g, ' ')
    .trim();
  const shown = firstCharacters(words, longest);
  return shown === words ? words : `${shown}…`;
}

/** What people wish before the final; it drifts by while somebody looks. */
@Component({
  selector: 'app-wish-wall',
  imports: [TranslatePipe, UserAvatarComponent],
  template: `
    <section class="sect">
      <h2><img src="assets/images/contest/wish.svg" alt="" />{{ 'tradeMatch.title.wish' | translate }}</h2>
      @if (isLoading()) {
        <i class="to-come"></i>
      }
      @for (track of tracks(); track $index) {
        @if (track.length) {
          <div class="track" tabindex="0" [style.--time.s]="track.length * 9">
            @for (turn of [0, 1]; track turn) {
              <ul [attr.aria-hidden]="turn ? 'true' : null" [class.still]="!isInView()">
                @for (wish of track; track wish.id) {
                  <li><app-user-avatar [width]="24" [height]="24" [avatar]="wish.mzqheadimg" />{{ wishOf(wish) }}</li>
                }
              </ul>
            }
          </div>
        }
      }
      <p class="small ink-070">
        {{ data().final_wish_text1 }} <b class="accent">{{ data().final_wish_text2 }}</b> {{ data().final_wish_text3 }}
      </p>
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic()">
          {{ 'tradeMatch.button.wish' | translate }}
        </button>
      }
    </section>
  `,
  styles: `
    .sect {
      padding-bottom: 16px;
    }
    .track {
      display: flex;
      margin: 0 calc(-1 * var(--vt-edge)) 8px;
      overflow: hidden;
    }
    /* As high as the three that come. */
    .to-come {
      display: block;
      height: 120px;
    }
    ul {
      display: flex;
      flex: none;
      gap: 8px;
      min-width: 100%;
      padding-right: 8px;
      animation: drift var(--time) linear infinite;
    }
    .track:nth-of-type(even) ul {
      animation-duration: calc(var(--time) * 1.25);
    }
    .still {
      animation-play-state: paused;
    }
    li {
      display: flex;
      flex: none;
      align-items: center;
      gap: 4px;
      height: 32px;
      padding: 0 12px 0 4px;
      border-radius: var(--vt-radius-pill);
      background: var(--vt-sunken);
      font-size: var(--vt-text-small);
    }
    .btn {
      margin-top: 12px;
    }
    @keyframes drift {
      to {
        transform: translateX(-100%);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .track {
        overflow-x: auto;
      }
      ul {
        animation: none;
      }
      ul[aria-hidden] {
        display: none;
      }
    }
  `,
})
export class WishWallComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly data = input.required<TradeMatchResult>();
  readonly isOver = input.required<boolean>();

  protected readonly isInView = inView();
  protected readonly wishOf = wishOf;
  private readonly written = new SingleRecord(() =>
    this.http.post('?route=community/article/get_article', { ...newest, topic_title: this.data().wishTopic ?? '' }),
  );
  private readonly wishes = computed(() => this.written.record() ?? []);
  protected readonly isLoading = computed(() => this.written.state() === 'loading' && !this.wishes().length);
  protected readonly tracks = computed(() => {
    let from = 0;
    return divideIntegerEqually(this.wishes().length, 3).map((count) => this.wishes().slice(from, (from += count)));
  });

  constructor() {
    // A wish of one's own stands there on the way back.
    listening()(inject(EventService).nextNewArticle(), () => this.getBulletsData());
  }

  ngOnInit(): void {
    this.getBulletsData();
  }

  protected gotoWeitieWithTopic(): void {
    writeInto(this.common, this.data().finalTopic, this.data().wishTopic);
  }

  private getBulletsData(): void {
    if (this.data().wishTopic) this.written.load();
  }
}
