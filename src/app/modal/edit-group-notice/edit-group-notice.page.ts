import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingDirective } from '../../components/common/growing/growing.directive';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { Sending } from '../../service/sending';
import { KeptForm } from '../../service/kept-form';

/** What a chat group announces to its members. Closes with the new text. */
@Component({
  selector: 'app-edit-group-notice',
  imports: [FormsModule, GrowingDirective, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'chat.text.groupAnnouncement' | translate"
      [label]="'common.button.save' | translate"
      [isWaiting]="sending.isOn()"
      (confirmed)="submit()"
    >
      <label class="letter">
        <textarea
          appGrowing
          [maxlength]="longest"
          [placeholder]="'chat.text.announcementHint' | translate"
          [disabled]="sending.isOn()"
          [ngModel]="form.field(0)"
          (ngModelChange)="form.set(0, $event)"
        ></textarea>
        <span class="left">{{ form.field(0).length }}/{{ longest }}</span>
      </label>
    </app-picker-frame>
  `,
  styles: `
    .letter {
      margin: 8px var(--vt-edge) var(--vt-space-4);
    }
    textarea {
      min-height: 160px;
      resize: none;
      font: inherit;
      color: inherit;
    }
  `,
})
export class EditGroupNoticePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupId = input.required<string>();
  readonly notice = input('');
  protected readonly longest = 500;
  protected readonly form = new KeptForm();
  protected readonly sending = new Sending();

  ngOnInit(): void {
    this.form.begin(`announcement of ${this.groupId()}`);
    if (!this.form.field(0)) this.form.set(0, this.notice());
  }

  protected submit(): void {
    const notice = this.form.field(0).trim();
    this.sending.run(this.http.post('?route=wchat/wgroup/set_notice', { wgroup_id: this.groupId(), notice }), () => {
      this.form.end();
      void this.common.closeModal(notice);
    });
  }
}
