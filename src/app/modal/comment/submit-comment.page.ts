import { Component, DestroyRef, inject, input, type OnInit, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommunityFooterInputComponent } from '../../components/community/footer-input/community-footer-input.component';
import { CommonService } from '../../service/common.service';
import type { CommentSelection } from '../../service/posts/comments';
import { CommentWriting } from '../../service/posts/comments-writing';

/**
 * One comment on a post, or one answer to a comment; closes with what was sent. Open it with
 * `cssClass: 'modal-comments no-safe-area-top'`.
 */
@Component({
  selector: 'app-submit-comment',
  imports: [CommunityFooterInputComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.text.comment' | translate" />
    <app-community-footer-input
      isDialog
      [(inputtext)]="writing.text"
      [(selectedComment)]="writing.selectedComment"
      [isSending]="writing.sendDebounce()"
      (doSend)="send($event)"
    />
  `,
})
export class SubmitCommentPage implements OnInit {
  private readonly common = inject(CommonService);
  readonly type = input('community_article');
  readonly aid = input('');
  readonly replyto = input<CommentSelection | null>();

  protected readonly writing = new CommentWriting();
  private readonly footerInput = viewChild.required(CommunityFooterInputComponent);
  private isClosed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
  }

  ngOnInit(): void {
    this.writing.begin({ comment_type: this.type(), target_id: this.aid() }, this.replyto());
  }

  ionViewDidEnter(): void {
    this.footerInput().doFocus();
  }

  protected async send(text: string): Promise<void> {
    const sent = await this.writing.send(text);
    if (sent && !this.isClosed) await this.common.closeModal(sent);
  }
}
