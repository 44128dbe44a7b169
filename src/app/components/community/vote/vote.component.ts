import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { VoteOption } from '../../../../../contract/community/article';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { IconDirective } from '../../common/icon/icon.directive';
import { isDuel, isVoteResult, optionindex, rate, share, type Vote } from './vote-figures';

/** The vote of a post or a topic. Whoever shows it decides what a tapped option does. */
@Component({
  selector: 'app-vote',
  imports: [DateFormatPipe, IconDirective, TranslatePipe],
  templateUrl: './vote.component.html',
  styleUrl: './vote.component.css',
  host: { class: 'vote' },
})
export class VoteComponent {
  readonly title = input<string | undefined>('');
  readonly options = input.required<readonly VoteOption[]>();
  readonly voted = input<string | undefined>('');
  readonly endtime = input<number | undefined>(0);
  /** The id of an option, while the vote is open to this viewer. */
  readonly choose = output<string>();

  private readonly vote = computed<Vote>(() => ({
    options: this.options(),
    voted: this.voted(),
    endtime: this.endtime(),
  }));
  protected readonly isDuel = computed(() => isDuel(this.vote()));
  protected readonly isVoteResult = computed(() => isVoteResult(this.vote()));
  protected readonly choices = computed(() =>
    this.options().map((option, index) => ({
      ...option,
      mark: optionindex[index] ?? '',
      isMine: option.id === this.voted(),
      width: this.isVoteResult() ? `${rate(this.vote(), option.value)}%` : '0%',
      share: `${share(this.vote(), option.value)}%`,
    })),
  );

  protected handleVoteClick(id: string): void {
    if (!this.isVoteResult()) this.choose.emit(id);
  }
}
