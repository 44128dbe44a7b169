import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestWinner, FinalRankings, TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { namesOf } from '../../../../components/contest/names';
import type { Participants } from '../../../../components/contest/participants';
import { PraiseComponent } from '../../../../components/contest/praise.component';
import { rankLabel } from '../../../../components/contest/rank-label';
import { RankRowComponent } from '../../../../components/contest/rank-row.component';

interface Block {
  title: string;
  picture: string;
  faces: readonly ContestWinner[];
  /** Who has won something, and the text that says for what. */
  lines: readonly { text: string; people: readonly ContestWinner[] }[];
}

/** Who has won what in a final, beside its ranking: special ones, the weeks, and what went on beside them. */
@Component({
  selector: 'app-contest-winners',
  imports: [PraiseComponent, RankRowComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @for (board of boards(); track board.title) {
      <section class="sect board">
        <h2 class="title">
          <img [src]="'assets/images/contest/' + board.picture + '.svg'" alt="" />{{ board.title | translate }}
        </h2>
        @for (line of board.lines; track line.row.uid) {
          <app-rank-row
            [row]="line.row"
            [label]="line.label"
            (detail)="participants().showUserDetail(line.row.uid)"
            (chart)="participants().showUserChart(line.row)"
          >
            @if (line.award) {
              <span class="when"
                >{{ 'tradeMatch.text.won' | translate }} <b class="won">{{ line.award }}</b></span
              >
            }
          </app-rank-row>
        }
      </section>
    }
    @for (block of blocks(); track block.title) {
      <section class="sect">
        <h2><img [src]="'assets/images/contest/' + block.picture + '.svg'" alt="" />{{ block.title | translate }}</h2>
        <div class="faces">
          @for (person of block.faces; track person.uid) {
            <app-user-avatar [width]="36" [height]="36" [avatar]="person.mzqheadimg" />
          }
        </div>
        @for (line of block.lines; track line.text) {
          <p>
            <app-praise
              [text]="line.text | translate"
              [values]="{ names: namesOf(line.people), count: line.people.length }"
            />
          </p>
        }
      </section>
    }
  `,
  styles: `
    .sect {
      padding-bottom: 12px;
      overflow-wrap: anywhere;
    }
    .board {
      padding: 0;
    }
    .board .title {
      padding: 0 var(--vt-edge);
    }
    .faces {
      display: flex;
      flex-wrap: wrap;
      margin: 0 -3px 4px;
    }
    p + p {
      margin-top: 8px;
    }
    .won {
      color: var(--vt-coin);
    }
  `,
})
export class WinnersComponent {
  readonly ranks = input.required<FinalRankings>();
  readonly data = input.required<TradeMatchResult>();
  readonly participants = input.required<Participants>();
  protected readonly namesOf = namesOf;

  protected readonly boards = computed(() => {
    const { special1, special2, week1, week2 } = this.ranks();
    // What the first of a special ranking has won stands among the special prizes.
    const { final_week_awards_summary } = this.data();
    const boards = [
      { title: 'tradeMatch.title.bestReturn', picture: 'star', rows: special1, awards: [] },
      { title: 'tradeMatch.title.bestWinRate', picture: 'star', rows: special2, awards: [] },
      { title: 'tradeMatch.title.week1', picture: 'leader', rows: week1, awards: final_week_awards_summary },
      { title: 'tradeMatch.title.week2', picture: 'leader', rows: week2, awards: final_week_awards_summary },
    ];
    return boards
      .filter(({ rows }) => rows?.length)
      .map(({ rows = [], awards = [], ...board }) => ({
        ...board,
        lines: rows.map((row, index) => {
          const award = awards[index]?.award ?? '';
          return { row, award, label: rankLabel(index + 1, { isPlain: true }) };
        }),
      }));
  });

  protected readonly blocks = computed((): Block[] => {
    const { wish = [], trade = [], chat = [], interactive = [], guess = {} } = this.ranks();
    const { guess3 = [], guess2 = [], guess1 = [] } = guess;
    const blocks: Block[] = [
      {
        title: 'tradeMatch.title.wish',
        picture: 'wish',
        faces: wish,
        lines: [{ text: 'tradeMatch.praise.wish', people: wish }],
      },
      {
        title: 'tradeMatch.title.leaders',
        picture: 'leader',
        faces: trade,
        lines: [{ text: 'tradeMatch.praise.trade', people: trade }],
      },
      {
        title: 'tradeMatch.title.chat',
        picture: 'chat',
        faces: chat,
        lines: [{ text: 'tradeMatch.praise.chat', people: chat }],
      },
      {
        title: 'tradeMatch.title.predictions',
        picture: 'guess',
        faces: [],
        lines: [
          { text: 'tradeMatch.praise.guess3', people: guess3 },
          { text: 'tradeMatch.praise.guess2', people: guess2 },
          { text: 'tradeMatch.praise.guess1', people: guess1 },
        ],
      },
      {
        title: 'tradeMatch.title.interaction',
        picture: 'talk',
        faces: interactive,
        lines: [{ text: 'tradeMatch.praise.interactive', people: interactive }],
      },
    ];
    return blocks
      .map((block) => ({ ...block, lines: block.lines.filter(({ people }) => people.length) }))
      .filter(({ lines }) => lines.length);
  });
}
