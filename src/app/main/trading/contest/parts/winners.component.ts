import { Component, computed, input } from '@angular/core';
import type { ContestWinner, FinalRankings, TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import type { Participants } from '../../../../components/contest/participants';
import { rankLabel } from '../../../../components/contest/rank-label';
import { RankRowComponent } from '../../../../components/contest/rank-row.component';

/** A line such as "Congratulations …: so many people have won a title, and get so much each". */
interface Congratulation {
  text: string;
  title?: string;
  prize: string;
}
interface Block {
  title: string;
  picture: string;
  faces: readonly ContestWinner[];
  lines: readonly Congratulation[];
}

const named = (people: readonly ContestWinner[] = []) => people.map(({ nickname }) => nickname).join('、');

/** " 恭喜 names, so many people": nothing for an empty list. */
const praise = (
  people: readonly ContestWinner[] | undefined,
  words: string,
  prize: string,
  title = '',
): Congratulation[] =>
  people?.length ? [{ text: ` 恭喜 ${named(people)} ${people.length}${words}`, title, prize }] : [];

/** Who has won what in a final, beside its ranking: special ones, the weeks, and what went on beside them. */
@Component({
  selector: 'app-contest-winners',
  imports: [RankRowComponent, UserAvatarComponent],
  template: `
    @for (board of boards(); track board.title) {
      <section class="sect board">
        <h2 class="title"><img [src]="'assets/images/contest/' + board.picture + '.svg'" alt="" />{{ board.title }}</h2>
        @for (line of board.lines; track line.row.uid) {
          <app-rank-row
            [row]="line.row"
            [label]="line.label"
            (detail)="participants().showUserDetail(line.row.uid)"
            (chart)="participants().showUserChart(line.row)"
          >
            @if (line.award) {
              <span class="when"
                >获得 <b class="won">{{ line.award }}</b></span
              >
            }
          </app-rank-row>
        }
      </section>
    }
    @for (block of blocks(); track block.title) {
      <section class="sect">
        <h2><img [src]="'assets/images/contest/' + block.picture + '.svg'" alt="" />{{ block.title }}</h2>
        <div class="faces">
          @for (person of block.faces; track person.uid) {
            <app-user-avatar [width]="36" [height]="36" [avatar]="person.mzqheadimg" />
          }
        </div>
        @for (line of block.lines; track $index) {
          <p>
            {{ line.text }}<b class="accent">{{ line.title }}</b
            >，每位奖励<b class="won">{{ line.prize }}</b>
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

  protected readonly boards = computed(() => {
    const { special1, special2, week1, week2 } = this.ranks();
    // What the first of a special ranking has won stands among the special prizes.
    const { final_week_awards_summary } = this.data();
    const boards = [
      { title: '收益之王', picture: 'star', rows: special1, awards: [] },
      { title: '胜率之王', picture: 'star', rows: special2, awards: [] },
      { title: '第一周排行', picture: 'leader', rows: week1, awards: final_week_awards_summary },
      { title: '第二周排行', picture: 'leader', rows: week2, awards: final_week_awards_summary },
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
    const wishes = { text: `${named(wish)}等${wish.length}位用户在许愿池许下心愿`, prize: '50vant币' };
    const leaders = {
      text: ` 恭喜 ${named(trade)}等${trade.length}位用户成为每周的交易引领者`,
      prize: '200vant币',
    };
    return [
      { title: '许愿池', picture: 'wish', faces: wish, lines: wish.length ? [wishes] : [] },
      { title: '周交易引领者', picture: 'leader', faces: trade, lines: trade.length ? [leaders] : [] },
      {
        title: '比赛聊天室',
        picture: 'chat',
        faces: chat,
        lines: praise(chat, '位用户成为聊天室最瞩目用户', '100vant币'),
      },
      {
        title: '竞猜',
        picture: 'guess',
        faces: [],
        lines: [
          ...praise(guess.guess3, '位用户猜中3名', '50vant币'),
          ...praise(guess.guess2, '位用户猜中2名', '30vant币'),
          ...praise(guess.guess1, '位用户猜中1名', '10vant币'),
        ],
      },
      {
        title: '互动',
        picture: 'talk',
        faces: interactive,
        lines: praise(interactive, '位用户获得', '200vant币', '最佳互动奖'),
      },
    ].filter(({ lines }) => lines.length);
  });
}
