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
      <div class="form">
        <textarea
          rows="5"
          [maxlength]="longest"
          [placeholder]="'qa.label.inputYourIntroMoreThen200' | translate"
          [attr.aria-label]="'qa.label.intro' | translate"
          [(ngModel)]="words"
        ></textarea>
        <small class="num ink-050">{{ words().length }}/{{ longest }}</small>
      </div>
    </app-picker-frame>
  `,
  styles: `
    .form {
      padding: 16px var(--vt-edge);
      text-align: right;
    }
    textarea {
      width: 100%;
      padding: 12px;
      border: 0;
      border-radius: var(--vt-radius-card);
      outline: 0;
      resize: none;
      background: var(--vt-sunken);
      color: inherit;
      font: inherit;
    }
  `,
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
