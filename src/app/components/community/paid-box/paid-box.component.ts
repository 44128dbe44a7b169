/*
 * Tells the reader whether a preview is allowed and leads from the price button to the payment
 * dialog. `payValue` sends a reader without a token to the login page; otherwise it loads the
 * dialog, hands it the post's id and price, and emits `bought` when the answer is a success.
 * Fetching the whole text is left to the host.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { IconDirective } from '../../common/icon/icon.directive';

/** Stands where the text of a paid post ends for who has not bought it. */
@Component({
  selector: 'app-post-paid-box',
  imports: [GroupedPipe, IconDirective, TranslatePipe],
  template: `
    @let data = record();
    <p class="row">
      <svg icon="lock" class="i-20"></svg>
      {{
        (data.support_preview === '1' ? 'community.text.previewAllowed' : 'community.text.previewRefused') | translate
      }}
    </p>
    <button type="button" class="btn wide" (click)="payValue()">
      {{ 'community.text.paymentGlod' | translate
      }}{{ 'common.text.inBrackets' | translate: { text: data.payvalue | grouped } }}
    </button>
  `,
  styles: `
    p {
      gap: 8px;
      margin-bottom: 12px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
    }
    .btn {
      height: auto;
      min-height: 48px;
      padding: 8px 12px;
      white-space: normal;
    }
  `,
  host: { class: 'block', style: 'display: block' },
})
export class PaidBoxComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly post = input.required<Post>();
  /** The reader has bought the post: its whole text can be asked for. */
  readonly bought = output<void>();
  protected readonly record = inject(PostService).watch(this.post);

  protected async payValue(): Promise<void> {
    // The press ends here: nothing in this method resumes the payment after the login.
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    // Both pages load side by side and only on a press, so showing the box doesn't wait for them.
    const [{ BaseModalPage }, { PayValueDetailPage }] = await Promise.all([
      import('../../../modal/base-modal/base-modal.page'),
      import('../../../modal/pay-value-detail/pay-value-detail.page'),
    ]);
    // Read after the imports, so the dialog gets what `record` holds at that moment.
    const { id: article_id, payvalue: payValue } = this.record();
    const componentProps = { rootPage: PayValueDetailPage, rootParams: { payValue, article_id } };
    // A dialog closed without an answer has no `data`; the optional access makes that count as not
    // bought.
    await this.common.openModal(
      { component: BaseModalPage, componentProps, cssClass: 'modal-40 no-safe-area-top' },
      ({ data }: DialogAnswer<{ data: 'success' }>) => data?.data === 'success' && this.bought.emit(),
    );
  }
}
