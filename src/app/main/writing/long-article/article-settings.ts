import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import type { ArticleAddRequest } from '../../../../../contract/community/article';
import type { ArticleDraft, DraftExt } from '../../../../../contract/community/draft';
import { Attached } from '../../../components/editor/attached';
import { ServerDraft } from '../../../components/editor/server-draft';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { KeptForm } from '../../../service/kept-form';
import { sendOnce } from '../../../service/request-id';

const flag = (isOn: boolean) => (isOn ? '1' : '0');

/** What a long article's second step adds to its draft. */
@Injectable()
export class ArticleSettings {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  readonly draft = new ServerDraft('2');

  /** Without its draft there is nothing to save or to publish. */
  readonly isThere = computed(() => this.draft.state() === 'ready' && !!this.draft.draftId());

  /** The cover. */
  readonly images = signal('');
  readonly join_proposal_id = signal('');
  readonly original_statement = signal(false);
  readonly creator_program = signal(false);
  /** "1" public, "2" for the author alone; "3" for the members of a circle, which was chosen before. */
  readonly permissions_type = signal('1');
  readonly paid_reading = signal(false);
  /** As typed. */
  readonly payment_reading = signal('1');
  readonly support_preview = signal(true);
  private readonly choices = [
    this.images,
    this.join_proposal_id,
    this.original_statement,
    this.creator_program,
    this.permissions_type,
    this.paid_reading,
    this.payment_reading,
    this.support_preview,
  ];
  private readonly form = new KeptForm();
  private lastPrice = '1';
  private readonly attached = new Attached();
  private text = { title: '', content: '' };
  private ext: DraftExt = { order: '', group: '[]', vote: '{}' };

  constructor() {
    const { draftId = '' } = inject(ActivatedRoute).snapshot.queryParams as { draftId?: string };
    this.draft.open(draftId, (draft) => this.restore(draft));
  }

  /** To the nearest whole number; what isn't one gives way to the last price. */
  roundPrice(): void {
    const price = Number(this.payment_reading());
    if (Number.isFinite(price)) this.lastPrice = String(Math.round(price) + 0);
    this.payment_reading.set(this.lastPrice);
  }

  saveDraft(): Promise<boolean> {
    // A tap on a button leaves the field in use on some phones.
    this.roundPrice();
    const draft = {
      ...this.text,
      image: this.covers(),
      permissions_type: this.permissions_type(),
      payvalue: this.payment_reading(),
      join_proposal_id: this.join_proposal_id(),
      original_statement: flag(this.original_statement()),
      creator_program: flag(this.creator_program()),
      support_preview: this.support_preview() ? '1' : '2',
      ext: { ...this.ext, paid_reading: flag(this.paid_reading()) },
    };
    return this.draft.save(draft, { isQuiet: true });
  }

  /** Completes with the status of the post, or with nothing: then it isn't published. */
  async publish(): Promise<string | undefined> {
    this.roundPrice();
    const now = Date.now() / 1000;
    const request = this.request();
    const post = (request_id: string) =>
      this.http.post('?route=community/article/add', { ...request, aaa: now, zzz: now, request_id });
    const answer = await firstValueFrom(sendOnce(`article ${this.draft.draftId()}`, post)).catch(() => undefined);
    if (answer?.errcode !== '0') return undefined;
    if (answer.data?.status === '1') this.events.setNewArticle(answer);
    return answer.data?.status ?? '0';
  }

  private restore(draft: ArticleDraft): void {
    const { title = '', content, image, ext, payvalue } = draft;
    this.text = { title, content };
    this.ext = ext;
    this.attached.restore(ext);
    this.images.set(image[0] ?? '');
    this.join_proposal_id.set(draft.join_proposal_id ?? '');
    this.original_statement.set(draft.original_statement === '1');
    this.creator_program.set(draft.creator_program === '1');
    this.permissions_type.set(draft.permissions_type || '1');
    this.paid_reading.set(ext.paid_reading === '1');
    this.support_preview.set(draft.support_preview === '1');
    this.payment_reading.set((this.lastPrice = payvalue || '1'));
    this.form.follow(`settings of article ${draft.id}`, this.choices, { isEdit: true });
  }

  private request(): ArticleAddRequest {
    const { show_off_order, ...vote } = this.attached.published();
    return {
      ...this.text,
      ...vote,
      draft_id: this.draft.draftId(),
      images: this.covers(),
      support_preview: this.support_preview() ? '1' : '2',
      original_statement: flag(this.original_statement()),
      join_proposal_id: this.join_proposal_id(),
      group_ids: this.attached.groupInfo().map(({ id }) => id),
      private: this.permissions_type() === '2' ? 'only_me' : '',
      ...(this.paid_reading() && { payvalue: this.payment_reading() }),
      ...(show_off_order?.ticket && { show_off_order }),
    };
  }

  private covers(): string[] {
    return this.images() ? [this.images()] : [];
  }
}
