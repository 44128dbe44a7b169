/*
 * Collects a star rating and a text for one circle and posts them as a single record. Both values
 * live in a KeptForm that is begun under a name holding the circle's id, and an earlier rating is
 * filled into it on start. Submitting checks the two fields, then sends them with the id of the
 * rating to replace. If the server answers that a rating exists already, its id is fetched and the
 * dialog stays open for another tap.
 */
import { Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupRate } from '../../../../contract/community/group_rate';
import { StarsComponent } from '../../components/common/stars/stars.component';
import { LetterComponent } from '../../components/fields/letter.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { alreadyDone } from '../../utils/error-codes';

/**
 * Positions of the two fields in the form; the list given to beginWith in ngOnInit must keep this
 * same order.
 */
const [stars, words] = [0, 1];

/** What a member thinks of a circle. Closes with `{ data: '0' }` once it is told. */
@Component({
  selector: 'app-group-comment',
  imports: [LetterComponent, PickerFrameComponent, StarsComponent, TranslatePipe],
  templateUrl: './group-comment.page.html',
  styleUrl: '../letter.css',
})
export class GroupCommentPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly groupId = input.required<string>();
  /** What he has said before, to be changed. */
  readonly mine = input<GroupRate | null>(null);

  /**
   * Id of the rating that the next sending replaces, "0" while none is known. It follows the
   * input, yet learn() can overwrite it.
   */
  private readonly known = linkedSignal(() => this.mine()?.id ?? '0');
  protected readonly words = words;
  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();

  ngOnInit(): void {
    this.form.begin(`rating of ${this.groupId()}`);
    const mine = this.mine();
    if (mine) this.form.beginWith([String(mine.rate_of_group), mine.comment]);
  }

  protected rate(): number {
    return Number(this.form.field(stars));
  }

  protected choose(rate: number | string): void {
    this.form.set(stars, String(rate));
  }

  protected submit(): void {
    const comment = this.form.field(words);
    // Stars are checked before words, so with both absent only the stars are asked for. Number('')
    // is 0 and NaN is falsy too, so either counts as no rating; with both fields filled the result
    // is false and the sending starts.
    const missing = !this.rate() ? 'community.resMsg.at_least_1_point' : !comment && 'community.resMsg.provide_comment';
    if (missing) this.common.openErrToast(this.common.getLangByPath(missing));
    else void this.send(comment);
  }

  private async send(comment: string): Promise<void> {
    const rating = { group_id: this.groupId(), rate_of_group: this.rate(), comment, rate_id: this.known() };
    const answer = await this.sending.ask(this.http.post('?route=community/group_rate/insert', rating));
    if (answer?.errcode === alreadyDone) await this.learn();
    // Also ends the run after learn(): nothing is sent again by itself, and the form keeps its
    // contents because end() is reached only on success.
    if (answer?.errcode !== '0') return;
    this.form.end();
    this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.comment_successful'));
    void this.common.closeModal({ data: '0' });
  }

  /** He has heard of the one that he gave elsewhere: with his next tap he replaces it. */
  private async learn(): Promise<void> {
    const query = { group_id: this.groupId(), page: 1, pageSize: 1 };
    const answer = await this.sending.ask(this.http.post('?route=community/group_rate/search', query));
    if (answer?.data?.mine) this.known.set(answer.data.mine.id);
  }
}
