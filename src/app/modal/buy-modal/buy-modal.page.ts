import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { LiveCourses } from '../../components/live/live-courses';
import { CommonService } from '../../service/common.service';

/** Over a live course that has to be bought first. Who doesn't want to leaves the page below, too. */
@Component({
  selector: 'app-buy-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <app-two-ways
      [text]="'education.text.liveText1' | translate"
      [no]="'education.text.cancel' | translate"
      [yes]="'education.text.confirm' | translate"
      [isSending]="courses.busy() === id()"
      (refused)="cancel()"
      (agreed)="confirm()"
    />
  `,
  host: { '(dismissed)': 'cancel()' },
})
export class BuyModalPage {
  private readonly common = inject(CommonService);
  protected readonly courses = inject(LiveCourses);

  /** Of the course. */
  readonly id = input.required<string>();

  protected async cancel(): Promise<void> {
    if (this.courses.busy()) return;
    await this.common.closeModal();
    this.common.gotoBack(undefined, { animationDirection: 'back' });
  }

  /** What lies below begins anew, and finds the course bought. */
  protected async confirm(): Promise<void> {
    if (await this.courses.buy(this.id())) location.reload();
  }
}
