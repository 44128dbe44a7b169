import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { KeptForm } from '../../service/kept-form';

const longest = 200;

/** What an answerer says of himself. */
@Component({
  selector: 'app-mood',
  imports: [FormsModule, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'qa.label.intro' | translate"
      [label]="'qa.label.sure' | translate"
      (confirmed)="submit()"
    >
      <label class="letter">
        <textarea
          [maxlength]="longest"
          [placeholder]="'qa.label.inputYourIntroMoreThen200' | translate"
          [attr.aria-label]="'qa.label.intro' | translate"
          [(ngModel)]="words"
        ></textarea>
        <span class="left">{{ words().length }}/{{ longest }}</span>
      </label>
    </app-picker-frame>
  `,
  styleUrl: '../letter.css',
  styles: '.letter { margin-top: 16px; }',
})
export class QaMoodPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly form = new KeptForm();
  readonly content = input('');
  protected readonly words = signal('');
  protected readonly longest = longest;

  ngOnInit(): void {
    this.words.set(this.content());
    // What couldn't be saved is there again.
    this.form.follow('answerer words', [this.words]);
  }

  protected submit(): void {
    if (this.words().trim()) void this.common.closeModal(this.words());
    else this.common.openErrToast(this.common.getLangByPath('qa.label.introNoNull'));
  }
}
