import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LetterComponent } from '../../components/fields/letter.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { sendOnce } from '../../service/request-id';

/** The owner of a circle answers a rating, whose id is `data`. Closes with `{ data }`, that id, once he has. */
@Component({
  selector: 'app-evaluation-reply',
  imports: [LetterComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isRoot [title]="'groupSetting.label.leader_reply' | translate" />
    <div class="form">
      <app-letter
        [form]="form"
        [longest]="500"
        [placeholder]="'groupSetting.label.your_reply' | translate"
        [isHeld]="sending.isOn()"
      />
    </div>
    <div class="foot">
      <button type="button" class="btn wide" [disabled]="!form.field(0) || sending.isOn()" (click)="submit()">
        @if (sending.isOn()) {
          <i class="spin"></i>
        }
        {{ 'groupSetting.label.reply' | translate }}
      </button>
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: '.letter { --room: 72px; }',
})
export class EvaluationReplyPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly data = input.required<string>();

  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();

  ngOnInit(): void {
    this.form.begin(`answer to rating ${this.data()}`);
  }

  protected submit(): void {
    const about = { comment_type: 'community_group_rate', target_id: this.data(), floorid: '0', reply_id: '0' };
    const comment = { ...about, content: this.form.field(0) };
    this.sending.run(
      sendOnce(this.form.work, (request_id) =>
        this.http.post('?route=common/user_action/do_comment', { ...comment, request_id }),
      ),
      () => {
        this.form.end();
        void this.common.closeModal({ data: this.data() });
      },
    );
  }
}
