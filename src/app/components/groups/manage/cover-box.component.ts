import { booleanAttribute, Component, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { IconDirective } from '../../common/icon/icon.directive';

/** The cover of a circle, which its owner chooses and cuts: `<app-cover-box [(cover)]="cover" />`. */
@Component({
  selector: 'app-cover-box',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" class="group cover-box" [disabled]="isFixed()" (click)="openCoverCropper()">
      @if (cover() && cover() !== '0') {
        <img [alt]="'groupSetting.label.cover' | translate" [src]="cover()" />
        @if (!isFixed()) {
          <span class="change">
            <svg icon="image" class="i-16"></svg>{{ 'community.article.haowen.create.change_cover' | translate }}
          </span>
        }
      } @else {
        <svg icon="image"></svg>{{ 'community.article.haowen.create.upload_cover' | translate }}
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      width: calc(100% - 2 * var(--vt-edge));
    }
  `,
})
export class CoverBoxComponent {
  private readonly common = inject(CommonService);
  readonly cover = model('');
  readonly isFixed = input(false, { transform: booleanAttribute });

  protected async openCoverCropper(): Promise<void> {
    const { GroupCoverCropperPage } = await import('../../../modal/group-cover-cropper/group-cover-cropper.page');
    await this.common.openModal(
      { component: GroupCoverCropperPage, componentProps: {}, cssClass: 'modal-100' },
      ({ data }: DialogAnswer<{ url: string }>) => data?.url && this.cover.set(data.url),
    );
  }
}
