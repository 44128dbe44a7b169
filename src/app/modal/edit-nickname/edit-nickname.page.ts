import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ComplaintOfDirective, Complaints } from '../../components/fields/complaints';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';

const shortest = 3;
const longest = 8;

/** The name by which others know and mention the user. Closes with it. */
@Component({
  selector: 'app-edit-nickname',
  imports: [ComplaintOfDirective, FormsModule, PickerFrameComponent, TranslatePipe],
  providers: [Complaints],
  template: `
    <app-picker-frame
      [title]="'modal.editUserinfo.title.editNickname' | translate"
      [label]="'common.button.defind' | translate"
      [isWaiting]="saving.isWaiting()"
      (confirmed)="submit()"
    >
      <form (ngSubmit)="submit()">
        <p class="hint">{{ 'modal.editUserinfo.label.nicknameTips' | translate }}</p>
        <div class="input" complaintOf="nickname">
          <input
            #field
            name="nickname"
            autocomplete="off"
            enterkeyhint="done"
            [maxlength]="longest"
            [placeholder]="'modal.editUserinfo.label.inputNickname' | translate"
            [attr.aria-label]="'modal.editUserinfo.label.inputNickname' | translate"
            [(ngModel)]="nickname"
          />
          <span class="left num">{{ nickname().length }}/{{ longest }}</span>
        </div>
      </form>
    </app-picker-frame>
  `,
  styleUrl: '../edit-profile.css',
})
export class EditNicknamePage {
  private readonly complaints = inject(Complaints);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly longest = longest;
  protected readonly saving = new ProfileSaving();
  protected readonly nickname = signal(inject(HttpService).getUserinfo()?.nickname ?? '');

  constructor() {
    new KeptForm().follow('nickname', [this.nickname], { isEdit: true });
  }

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  protected submit(): void {
    const nickname = this.nickname();
    const text = complaintAbout(nickname);
    if (!this.complaints.raise(text ? { field: 'nickname', text } : undefined)) {
      void this.saving.save({ nickname }, nickname);
    }
  }
}

/** Blanks alone read as the number 0. */
function complaintAbout(nickname: string): string | undefined {
  if (!nickname) return 'modal.editUserinfo.tips.nicknameNotEmpty';
  if (!Number.isNaN(Number(nickname))) return 'modal.editUserinfo.tips.nicknameNotNum';
  if (nickname.length < shortest) return 'modal.editUserinfo.tips.nicknameMore3';
  return nickname.length > longest ? 'modal.editUserinfo.tips.nicknameLimt15' : undefined;
}
