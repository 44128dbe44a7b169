/*
 * Shows the questions of a circle, keeps the typed answers in a form and posts both together.
 * Answers are matched to questions by position alone, so field 0 belongs to the first question.
 * When the server refuses an application, the questions are fetched again and the typed texts are
 * moved to their new positions before the new questions are shown.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupQuestion } from '../../../../contract/community/group';
import { GrowingDirective } from '../../components/common/growing/growing.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';

/** What a free circle asks those who want to join. Closes with `errcode` "0" once its owner has the answers. */
@Component({
  selector: 'app-group-join',
  imports: [FormsModule, GrowingDirective, PageBarComponent, TranslatePipe],
  templateUrl: './group-join.page.html',
  styleUrls: ['../sheet-form.css', './group-join.page.css'],
})
export class GroupJoinPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly data = input.required<{ id: string; questions: GroupQuestion[] }>();

  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();
  /**
   * Starts with the questions that the opener passed in, and is overwritten by askAnew() when the
   * circle has others by now.
   */
  protected readonly questions = linkedSignal(() => this.data().questions.map(({ question }) => question));
  private readonly answers = computed(() => this.questions().map((_, index) => this.form.field(index).trim()));
  /**
   * An answer of spaces alone is trimmed to an empty text and counts as missing. With no questions
   * at all, every() is true and the application can be sent.
   */
  protected readonly isComplete = computed(() => this.answers().every(Boolean));

  ngOnInit(): void {
    this.form.begin(`application to ${this.data().id}`);
  }

  protected async submit(): Promise<void> {
    if (!this.isComplete()) return;
    // The questions travel with the answers, as the texts that the applicant had before him.
    const application = { group_id: this.data().id, answers: this.answers(), questions: this.questions() };
    const answer = await this.sending.ask(this.http.post('?route=community/group/add_join_apply', application));
    if (answer?.errcode === '0') {
      this.form.end();
      this.common.openSuccessToast(this.common.getLangByPath('community.group.tips.applied'));
      void this.common.closeModal({ errcode: '0' });
    } else if (answer) await this.askAnew();
  }

  /** The owner may have changed the questions meanwhile. What was typed stays: with its question, or in its place. */
  private async askAnew(): Promise<void> {
    const questions = this.http.post('?route=community/group/get_questions', { group_id: this.data().id });
    const answer = await this.sending.ask(questions);
    if (!answer?.data) return;
    const [before, present] = [this.questions(), answer.data.map(({ question }) => question)];
    const typed = before.map((_, index) => this.form.field(index));
    // Texts whose question is gone, in their old order. They fill the new questions from the
    // front: with A, B, C answered a, b, c and now C, D, A asked, the fields become c, b, a.
    const spare = typed.filter((_, index) => !present.includes(before[index] ?? ''));
    present.forEach((question, index) => {
      const place = before.indexOf(question);
      this.form.set(index, (place < 0 ? spare.shift() : typed[place]) ?? '');
    });
    // Comes last, because the old questions and the copied texts are needed to work out the new
    // places.
    this.questions.set(present);
  }
}
