import { Component, computed, inject, input } from '@angular/core';
import type { TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { writeInto } from '../../../../components/contest/write-into';
import { CommonService } from '../../../../service/common.service';

const rewards = ['诸事顺利', '奖励10金币', '奖励30金币', '奖励50金币'];

/** What goes on beside a final: posts on trades, the chat room, guessing and talking. All of it is written into topics. */
@Component({
  selector: 'app-side-activities',
  template: `
    @let texts = data();
    <section class="sect">
      <h2><img src="assets/images/contest/leader.svg" alt="" />周交易引领者</h2>
      @if (names(); as names) {
        <p>
          {{ names }}<br />恭喜以上{{ leaders() }}位用户被评选为<b class="accent">【周交易引领者】</b>,每位奖励“<b
            class="won"
            >200vant金币</b
          >”。
        </p>
      } @else {
        <p class="ink-070">{{ isOver() ? '没有选出引领者。' : '本周的引领者还没有选出，下一个可能是你。' }}</p>
      }
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic, texts.tradeTopic)">去发帖</button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/chat.svg" alt="" />比赛聊天室</h2>
      @if (texts.liveRoomBest) {
        <p>
          恭喜“<b class="accent">{{ texts.liveRoomBest }}</b
          >”成为{{ isOver() ? '最后一周' : '本周' }}聊天室最瞩目用户，可获得<b class="won">100vant金币</b>奖励。
        </p>
      } @else {
        <p class="ink-070">{{ isOver() ? '没有选出最瞩目的用户。' : '本周最瞩目的用户还没有选出。' }}</p>
      }
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic, texts.chatTopic)">
          去聊天室参与讨论
        </button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/guess.svg" alt="" />竞猜前三名</h2>
      <ul class="rewards">
        @for (reward of rewards; track reward) {
          <li class="small ink-070">
            <img [src]="'assets/images/contest/guess-' + $index + '.svg'" alt="" />{{ reward }}
          </li>
        }
      </ul>
      @if (isOver()) {
        <p class="small ink-070">竞猜已经结束，猜中的人都在比赛结果里。</p>
      } @else {
        <p class="small ink-070">{{ texts.guess_tip_1 }}<br />{{ texts.guess_tip_2 }}</p>
      }
      @if (guess().length) {
        <p class="own">
          你的竞猜：
          @for (name of guess(); track $index) {
            <span
              >{{ $index + 1 }}. <b class="accent">{{ name || '–' }}</b></span
            >
          }
        </p>
      } @else if (!isOver()) {
        <button class="btn soft wide" (click)="gotoGuess()">去竞猜</button>
      }
    </section>
    <section class="sect">
      <h2><img src="assets/images/contest/talk.svg" alt="" />互动</h2>
      <p>
        <b class="accent">{{ texts.interactive_tip1 }}</b><br />{{ texts.interactive_tip2 }}<br /><b class="won">{{
          texts.interactive_tip3
        }}</b>
      </p>
      @if (!isOver()) {
        <button class="btn soft wide" (click)="gotoWeitieWithTopic(texts.finalTopic)">去发帖互动</button>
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
  protected readonly names = computed(() => (this.data().weekly_best ?? []).map(({ nickname }) => nickname).join('、'));

  protected gotoWeitieWithTopic(...topics: (string | undefined)[]): void {
    writeInto(this.common, ...topics);
  }

  protected gotoGuess(): void {
    const { finalTopic, guessTopic, guessContent = '' } = this.data();
    writeInto(this.common, finalTopic, guessTopic, `\n${guessContent}`);
  }
}
