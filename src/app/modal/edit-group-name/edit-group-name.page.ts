import { Component, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';

/** Renames a chat group, which tells its members. Closes with the new name. */
@Component({
  selector: 'app-edit-group-name',
  imports: [FormsModule, IconDirective, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'chat.text.renameGroup' | translate" />
    <form class="form" (ngSubmit)="submit()">
      <p class="hint">{{ 'chat.text.renameHint' | translate }}</p>
      <div class="input">
        <input
          #field
          class="grow"
          name="name"
          autocomplete="off"
          enterkeyhint="done"
          [attr.aria-label]="'chat.text.groupRemark' | translate"
          [(ngModel)]="name"
        />
        @if (name()) {
          <button
            type="button"
            class="tap"
            [attr.aria-label]="'community.button.clearSearch' | translate"
            (click)="clear()"
          >
            <svg icon="close" class="i-16"></svg>
          </button>
        }
      </div>
    </form>
    <div class="foot">
      <button type="button" class="btn wide" (click)="submit()">
        @if (sending.isOn()) {
          <i class="spin"></i>
        }
        {{ 'common.button.defind' | translate }}
      </button>
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: `
    .hint {
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    .tap {
      margin-right: -12px;
      color: var(--vt-font-color-050);
    }
  `,
})
export class EditGroupNamePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  readonly groupId = input.required<string>();
  readonly groupName = input('');
  protected readonly name = linkedSignal(() => this.groupName());
  protected readonly sending = new DialogSending();

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  protected clear(): void {
    this.name.set('');
    this.field().nativeElement.focus();
  }

  /** The server knows which names a group can have. */
  protected submit(): void {
    const remarks = this.name();
    this.sending.run(
      this.http.post('?route=wchat/wgroup/set_remark_name', { wgroup_id: this.groupId(), remarks }),
      () => {
        this.common.openSuccessToast(this.common.getLangByPath('chat.text.renamed'));
        void this.common.closeModal(remarks);
      },
    );
  }
}
