import { effect, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { listening } from '../../utils/listening';
import { whenWriterChanges } from '../../utils/own-items';
import { storage } from '../../utils/storage';
import { CommonService } from '../common.service';
import { HttpService } from '../http.service';
import { sendOnce } from '../request-id';
import {
  type CommentSelection,
  type CommentSubmit,
  type CommentTarget,
  isSameTarget,
  placeOf,
  type SentComment,
  SentComments,
} from './comments';
import { keepDraft, readDraft } from './comments-drafts';
import { PostService } from './post.service';

interface Message {
  /** Names it for the server, see `sendOnce`. */
  work: string;
  text: string;
  replyto: CommentSelection | null;
}

/** A second comment right behind the first is mostly a second tap. */
const sendLock = 2000;

/** The field empties itself as it hands a text up. One that came back before that is drawn would not be seen. */
const newId = () => String(Math.random());

const fieldIsDrawn = () => new Promise((resolve) => setTimeout(resolve));

/**
 * What a reader writes under one thing: his text, whom he answers, and the way to the server. Nothing typed is lost: a
 * text that didn't arrive stands in the field again, and a half-written one waits there for the next visit.
 *   <app-community-footer-input [(inputtext)]="writing.text" [(selectedComment)]="writing.selectedComment" … />
 */
export class CommentWriting {
  readonly text = signal('');
  readonly selectedComment = signal<CommentSelection | null>(null);
  /** A comment is on its way; the send button waits. */
  readonly sendDebounce = signal(false);

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);
  private readonly sentComments = inject(SentComments);
  private readonly target = signal<CommentTarget | undefined>(undefined);
  /** Texts that have left the field and that the server doesn't have. */
  private readonly unsent = signal<readonly Message[]>([]);
  private draftId = '';
  /** Of what stands in the field. */
  private work = '';

  constructor(target?: CommentTarget) {
    if (target) this.begin(target);
    whenWriterChanges(() => {
      this.unsent.set([]);
      this.resume();
    });
    effect(() => this.keep());
    listening()(this.sentComments, (sent) => this.clear(sent));
  }

  /** Takes up what was begun there. Dialogs learn late what they write about, and may say whom they answer. */
  begin(target: CommentTarget, replyto: CommentSelection | null = null): void {
    const draft = readDraft(target, replyto);
    this.draftId = draft?.id ?? newId();
    this.work = draft?.work ?? newId();
    this.text.set(draft?.text ?? '');
    this.selectedComment.set(replyto ?? draft?.replyto ?? null);
    this.target.set(target);
  }

  /** After a dialog that wrote under the same thing: what it left, or nothing. */
  resume(): void {
    const target = this.target();
    if (target) this.begin(target);
  }

  /** Completes with the comment once the server has it; it stands in all open lists then. */
  async send(text: string): Promise<SentComment | undefined> {
    const message = { text, replyto: this.selectedComment(), work: this.work };
    this.work = newId();
    this.unsent.update((messages) => [...messages, message]);
    const sent = await this.submit(message);
    if (sent) this.sentComments.next(sent);
    else await fieldIsDrawn();
    this.putBack();
    // The page may have gone, and its effects with it.
    this.keep();
    return sent;
  }

  private async submit({ text, replyto, work }: Message): Promise<SentComment | undefined> {
    const target = this.target();
    if (!target || this.sendDebounce() || !this.mayWrite(target)) return undefined;
    const place = placeOf(replyto);
    const body: CommentSubmit = { ...target, ...place, content: text };
    this.sendDebounce.set(true);
    this.selectedComment.set(null);
    const answer = await firstValueFrom(
      sendOnce(`comment ${work} ${Object.values(place).join(' ')}`, (request_id) =>
        this.http.post('?route=common/user_action/do_comment', { ...body, request_id }),
      ),
    ).catch(() => undefined);
    setTimeout(() => this.sendDebounce.set(false), sendLock);
    if (answer?.errcode === '0' && answer.data) {
      const { id, ...delivered } = answer.data;
      return { ...body, id, delivered, ...(replyto && { replyto }) };
    }
    if (answer) this.common.openErrToast(answer.msg);
    return undefined;
  }

  /** What was sent, from here or from a dialog above, stands in no field any more. */
  private clear(sent: SentComment): void {
    const target = this.target();
    if (!target || !isSameTarget(sent, target)) return;
    this.unsent.update((messages) => messages.filter(({ text }) => text !== sent.content));
    if (this.text() !== sent.content) return;
    this.text.set('');
    this.selectedComment.set(null);
  }

  private mayWrite({ comment_type, target_id }: CommentTarget): boolean {
    const post = comment_type === 'community_article' ? this.posts.find(target_id) : undefined;
    if (post && !this.posts.canInteract(post, 'comment')) return false;
    const isSignedIn = !!storage.read('token');
    if (!isSignedIn) this.common.openLoginPage();
    return isSignedIn;
  }

  private keep(): void {
    const target = this.target();
    // Who empties the field begins something else.
    if (!this.text()) this.work = newId();
    const message = { text: this.text(), replyto: this.selectedComment(), work: this.work };
    const latest = message.text ? message : (this.unsent().at(-1) ?? message);
    if (target) keepDraft({ id: this.draftId, ...target, ...latest });
  }

  /** Whatever else the reader has begun goes first. */
  private putBack(): void {
    const message = this.unsent().at(-1);
    if (!message || this.text()) return;
    this.unsent.update((messages) => messages.slice(0, -1));
    this.text.set(message.text);
    this.work = message.work;
    this.selectedComment.set(message.replyto);
  }
}
