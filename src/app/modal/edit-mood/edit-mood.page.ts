import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ComplaintOfDirective, Complaints } from '../../components/fields/complaints';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';

/** Texts from before the field ended earlier may stay as they are. */
const longest = 20;

/** What the user says about himself, in one line. Closes with it. */
@Component({
  selector: 'app-edit-mood',
  imports: [ComplaintOfDirective, FormsModule, PickerFrameComponent, TranslatePipe],
  providers: [Complaints],
  template: `
    <app-picker-frame
      [title]="'modal.editUserinfo.title.editMood' | translate"
      [label]="'common.button.defind' | translate"
      [isWaiting]="saving.isWaiting()"
      (confirmed)="submit()"
    >
      <form (ngSubmit)="submit()">
        <p class="hint">{{ 'modal.editUserinfo.label.moodLimt20' | translate }}</p>
        <div class="letter" complaintOf="mood">
          <textarea
            #field
            name="mood"
            rows="3"
            [maxlength]="typed"
            [placeholder]="'ucenter.label.inputProfile' | translate"
            [attr.aria-label]="'ucenter.label.inputProfile' | translate"
            [(ngModel)]="mood"
          ></textarea>
          <span class="left">{{ mood().length }}/{{ typed }}</span>
        </div>
      </form>
    </app-picker-frame>
  `,
  styleUrl: '../edit-profile.css',
})
export class EditMoodPage {
  private readonly complaints = inject(Complaints);
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  protected readonly typed = 15;
  protected readonly saving = new ProfileSaving();
  protected readonly mood = signal(inject(HttpService).getUserinfo()?.mood ?? '');

  constructor() {
    new KeptForm().follow('mood', [this.mood], { isEdit: true });
  }

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  protected submit(): void {
    const mood = this.mood();
    const isLong = mood.length > longest;
    const text = isLong ? 'modal.editUserinfo.tips.moodLimt20' : 'modal.editUserinfo.tips.moodNotEmpty';
    const complaint = !mood || isLong ? { field: 'mood', text } : undefined;
    if (!this.complaints.raise(complaint)) void this.saving.save({ mood }, mood);
  }
}
