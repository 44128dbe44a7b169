import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { namesOf } from '../../../../components/contest/names';
import { PraiseComponent } from '../../../../components/contest/praise.component';
import { writeInto } from '../../../../components/contest/write-into';
import { CommonService } from '../../../../service/common.service';

/** For none, one, two and three right names. */
const rewards = ['tradeMatch.reward.luck', 'tradeMatch.reward.one', 'tradeMatch.reward.two', 'tradeMatch.reward.three'];

/** What goes on beside a final: posts on trades, the chat room, guessing and talking. All of it is written into topics. */
@Component({
  selector: 'app-side-activities',
  imports: [PraiseComponent, TranslatePipe],
  template: `
    @let texts = data();
    <section class="sect">
      <h2><img src="assets/images/contest/leader.svg" alt="" />{{ 'tradeMatch.title.leaders' | translate }}</h2>
      @if (names(); as names) {
        <p>
          {{ names }}<br /><app-praise [text]="'tradeMatch.text.leaders' | translate" [values]="{ count: leaders() }" />
        </p>
      } @else {
        <p class="ink-070">
          {{ (isOver() ? 'tradeMatch.text.noLeaders' : 'tradeMatch.text.noLeadersYet') | translate }}
        </p>
      }
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic, texts.tradeTopic)">
          {{ 'tradeMatch.button.write' | translate }}
        </button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/chat.svg" alt="" />{{ 'tradeMatch.title.chat' | translate }}</h2>
      @if (texts.liveRoomBest; as name) {
        <p>
          <app-praise
            [text]="(isOver() ? 'tradeMatch.text.lastTalker' : 'tradeMatch.text.bestTalker') | translate"
            [values]="{ name }"
          />
        </p>
      } @else {
        <p class="ink-070">{{ (isOver() ? 'tradeMatch.text.noTalker' : 'tradeMatch.text.noTalkerYet') | translate }}</p>
      }
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic, texts.chatTopic)">
          {{ 'tradeMatch.button.talk' | translate }}
        </button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/guess.svg" alt="" />{{ 'tradeMatch.title.predict' | translate }}</h2>
      <ul class="rewards">
        @for (reward of rewards; track reward) {
          <li class="small ink-070">
            <img [src]="'assets/images/contest/guess-' + $index + '.svg'" alt="" />{{ reward | translate }}
          </li>
        }
      </ul>
      @if (isOver()) {
        <p class="small ink-070">{{ 'tradeMatch.text.guessesClosed' | translate }}</p>
      } @else {
        <p class="small ink-070">{{ texts.guess_tip_1 }}<br />{{ texts.guess_tip_2 }}</p>
      }
      @if (guess().length) {
        <p class="own">
          {{ 'tradeMatch.text.ownGuess' | translate }}
          @for (name of guess(); track $index) {
            <span
              >{{ $index + 1 }}. <b class="accent">{{ name || '–' }}</b></span
            >
          }
        </p>
      } @else if (!isOver()) {
        <button class="btn soft wide" (click)="gotoGuess()">{{ 'tradeMatch.button.guess' | translate }}</button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/talk.svg" alt="" />{{ 'tradeMatch.title.interaction' | translate }}</h2>
      <p>
        <b class="accent">{{ texts.interactive_tip1 }}</b><br />{{ texts.interactive_tip2 }}<br /><b class="won">{{
          texts.interactive_tip3
        }}</b>
      </p>
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic)">
          {{ 'tradeMatch.button.interact' | translate }}
        </button>
      }
    </section>
  `,
  styles: `
    .sect {
      padding-bottom: 16px;
      overflow-wrap: anywhere;
    }
    .btn {
      margin-top: 12px;
    }
    .won {
      color: var(--vt-coin);
    }
    .own {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
      margin-top: 12px;
      padding: 8px 12px;
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
    }
    .rewards {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      gap: 4px;
      margin: 4px 0 12px;
      text-align: center;
    }
    .rewards img {
      margin: 0 auto 4px;
    }
  `,
})
export class SideActivitiesComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<TradeMatchResult>();
  /** Then nothing more is written into its topics from here. */
  readonly isOver = input.required<boolean>();
  /** Whom the reader has guessed for the first three places. */
  readonly guess = input.required<readonly string[]>();

  protected readonly rewards = rewards;
  protected readonly leaders = computed(() => this.data().weekly_best?.length ?? 0);
  protected readonly names = computed(() => namesOf(this.data().weekly_best));

  protected gotoWeitieWithTopic(...topics: (string | undefined)[]): void {
    writeInto(this.common, ...topics);
  }

  protected gotoGuess(): void {
    const { finalTopic, guessTopic, guessContent = '' } = this.data();
    writeInto(this.common, finalTopic, guessTopic, `\n${guessContent}`);
  }
}
