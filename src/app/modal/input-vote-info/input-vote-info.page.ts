import { Component, type ElementRef, inject, input, linkedSignal, type OnInit, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { voteForm } from '../../components/editor/vote-form';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { KeptForm } from '../../service/kept-form';
import type { VoteInfo } from '../../utils/records';

const places = [0, 1, 2, 3] as const;

/** The question of a vote and its two to four answers. */
@Component({
  selector: 'app-input-vote-info',
  imports: [FormsModule, PickerFrameComponent, TranslatePipe],
  templateUrl: './input-vote-info.page.html',
  styleUrl: './input-vote-info.page.css',
})
export class InputVoteInfoPage implements OnInit {
  private readonly common = inject(CommonService);
  readonly vote_title = input('');
  readonly vote_option = input<readonly string[]>([]);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly longest = 30;
  protected readonly title = linkedSignal(() => this.vote_title());
  protected readonly options = places.map((place) => linkedSignal(() => this.vote_option()[place] ?? ''));

  private readonly form = new KeptForm();

  ngOnInit(): void {
    // Whoever closes it leaves the post as it was, and finds a blank one in the next post.
    this.form.follow(voteForm, [this.title, ...this.options], { isEdit: true });
  }

  ionViewDidEnter(): void {
    if (!this.title()) this.field().nativeElement.focus();
  }

  protected confirm(): void {
    const vote_option = this.options.map((option) => option()).filter((option) => option.trim());
    if (vote_option.length < 2) this.say('modal.tips.voteOptionMoreThan2');
    else if (this.isRepeat(vote_option)) this.say('modal.tips.haveSameItem');
    else {
      this.form.end();
      void this.common.closeModal<VoteInfo>({ vote_title: this.title(), vote_option });
    }
  }

  private isRepeat(options: readonly string[]): boolean {
    return new Set(options).size < options.length;
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
