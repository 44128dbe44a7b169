import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LetterComponent } from '../../components/fields/letter.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';

/** What a chat group announces to its members. Closes with the new text. */
@Component({
  selector: 'app-edit-group-notice',
  imports: [LetterComponent, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'chat.text.groupAnnouncement' | translate"
      [label]="'common.button.save' | translate"
      [isWaiting]="sending.isOn()"
      (confirmed)="submit()"
    >
      <app-letter
        hasCount
        [form]="form"
        [longest]="500"
        [placeholder]="'chat.text.announcementHint' | translate"
        [isHeld]="sending.isOn()"
      />
    </app-picker-frame>
  `,
  styles: `
    .letter {
      --room: 160px;
      margin: 8px var(--vt-edge) var(--vt-space-4);
    }
  `,
})
export class EditGroupNoticePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupId = input.required<string>();
  readonly notice = input('');
  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();

  ngOnInit(): void {
    this.form.begin(`announcement of ${this.groupId()}`);
    this.form.beginWith([this.notice()]);
  }

  protected submit(): void {
    const notice = this.form.field(0).trim();
    this.sending.run(this.http.post('?route=wchat/wgroup/set_notice', { wgroup_id: this.groupId(), notice }), () => {
      this.form.end();
      void this.common.closeModal(notice);
    });
  }
}
