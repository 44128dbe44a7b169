import { effect, inject, signal } from '@angular/core';
import type { BodyOf } from '../../../../contract';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { sendOnce } from '../../service/request-id';
import type { ReportDraft } from '../../utils/records';
import { keepOwn, ownItems, whenWriterChanges } from '../../utils/own-items';
import { PictureList } from '../uploads/picture-list';

type Reported = Pick<ReportDraft, 'target' | 'target_id'>;
type Sent = BodyOf<'members/feedback_info/insert'>;

export interface FeedbackType {
  /** 1 suggestion, 2 complaint, 3 message. */
  type: number;
  /** Its name in the reader's language. */
  value: string;
}

const kept = 5;

/**
 * What somebody writes about a person or a text that he reports, or as feedback about nobody. Half-written words wait
 * there for the next visit; sent again after a lost answer they arrive once. Made in a field, begun when the target is
 * known.
 */
export class ReportWriting {
  readonly content = signal('');
  readonly pictures = new PictureList({ most: Infinity });
  private readonly sending = new DialogSending();
  readonly isSending = this.sending.isOn.asReadonly();

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly openedAt = Date.now();
  private readonly reported = signal<Reported | undefined>(undefined);

  constructor() {
    whenWriterChanges(() => {
      const reported = this.reported();
      if (reported) this.begin(reported);
    });
    effect(() => this.keep());
  }

  begin(reported: Reported): void {
    const draft = ownItems('report_drafts').find((one) => isSame(one, reported));
    this.content.set(draft?.content ?? '');
    this.pictures.restore(draft?.attachments.map((picture) => ({ ...picture, type: 'success' })) ?? []);
    this.reported.set(reported);
  }

  /** Completes with true once the server has it. Without words the reason stands for them. */
  async send(target_category: string, content = this.content().trim()): Promise<boolean> {
    const reported = this.reported();
    if (!reported || !(await this.insert({ type: 4, content, target_category, ...reported }))) return false;
    this.content.set('');
    this.pictures.restore([]);
    return true;
  }

  /** What is about nobody: it stays in its form after it was sent. */
  sendFeedback(type: number): Promise<boolean> {
    return this.insert({ type, content: this.content() });
  }

  private async insert(words: Omit<Sent, 'aaa' | 'zzz' | 'attachments'>): Promise<boolean> {
    const report = { ...words, attachments: this.pictures.attachments() };
    const times = { aaa: this.openedAt, zzz: this.openedAt };
    const answer = await this.sending.ask(
      sendOnce(this.work(), (request_id) =>
        this.http.post('?route=members/feedback_info/insert', { ...report, ...times, request_id }),
      ),
    );
    if (answer?.errcode !== '0') return false;
    this.forget();
    this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.feedSuccess'));
    return true;
  }

  /** One reports a thing once; feedback belongs to the visit on which it is written. */
  private work(): string {
    const reported = this.reported();
    return reported?.target ? `report ${reported.target} ${reported.target_id}` : `feedback ${this.openedAt}`;
  }

  /** At once: the page may go now, and its effects with it. */
  private forget(): void {
    const reported = this.reported();
    if (reported) keepOwn('report_drafts', draftsBut(reported));
  }

  private keep(): void {
    const reported = this.reported();
    const [content, attachments] = [this.content(), this.pictures.attachments()];
    if (!reported) return;
    const others = draftsBut(reported);
    const isBegun = content || attachments.length;
    keepOwn('report_drafts', isBegun ? [...others, { ...reported, content, attachments }].slice(-kept) : others);
  }
}

const isSame = (one: Reported, other: Reported) => one.target === other.target && one.target_id === other.target_id;
const draftsBut = (reported: Reported) => ownItems('report_drafts').filter((one) => !isSame(one, reported));
