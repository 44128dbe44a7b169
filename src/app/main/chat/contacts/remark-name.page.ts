import { Component, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { Sending } from '../../../service/sending';

/** What the reader calls a friend. Without a name of his own the friend has his nickname again. */
@Component({
  selector: 'app-set-remarkname',
  imports: [FormsModule, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar inHost [title]="'chat.text.remark' | translate">
        <button type="button" class="btn text" [disabled]="sending.isOn()" (click)="save()">
          {{ 'chat.text.Finish' | translate }}
        </button>
      </app-page-bar>
    </ion-header>
    <ion-content>
      <form class="input" (ngSubmit)="save()">
        <input
          #field
          class="grow"
          name="remark"
          autocomplete="off"
          enterkeyhint="done"
          [maxlength]="longest"
          [placeholder]="'chat.text.remarkHint' | translate"
          [attr.aria-label]="'chat.text.remark' | translate"
          [(ngModel)]="name"
        />
        <span class="left num">{{ name().length }}/{{ longest }}</span>
      </form>
    </ion-content>
  `,
  styles: `
    .input {
      margin: var(--vt-space-4) var(--vt-edge);
      background: var(--vt-card);
    }
    .left {
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-050);
    }
  `,
})
export class RemarkNamePage {
  readonly friend_uid = input.required<string>();
  readonly remarkname = input('');
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly longest = 30;
  protected readonly name = linkedSignal(() => this.remarkname() ?? '');
  protected readonly sending = new Sending();

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  protected save(): void {
    const remark_name = this.name().trim();
    this.sending.run(
      this.http.post('?route=wchat/friend/set_remark_name', { friend_uid: this.friend_uid(), remark_name }),
      () => this.leaving.goBack({ inside: true }),
    );
  }
}
