import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import type { LiveRoomSetting } from '../../components/live/live-room-setting';
import { CommonService } from '../../service/common.service';

type Flag = keyof LiveRoomSetting;

/** What the viewer wants to see of a live room, and the way to share its course: closes with "share" for that. */
@Component({
  selector: 'app-live-setting',
  imports: [ChoiceRowComponent, IconDirective, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'education.text.roomSettings' | translate" />
    <div class="group">
      @for (row of rows; track row.flag) {
        <button choice="switch" [on]="isOn(row.flag)" (click)="toggle(row.flag)">
          {{ row.label | translate }}
        </button>
      }
    </div>
    <div class="group">
      <button type="button" class="cell" (click)="share()">
        <svg icon="forward" class="i-20"></svg>
        <span class="grow">{{ 'education.text.shareCourse' | translate }}</span>
        <svg icon="next" class="i-16"></svg>
      </button>
    </div>
  `,
  styles: `
    :host {
      padding-bottom: calc(16px + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class LiveSettingPage {
  private readonly common = inject(CommonService);

  readonly setting = input.required<LiveRoomSetting>();
  /** Hears of each change at once. */
  readonly changed = input.required<(members: Partial<LiveRoomSetting>) => void>();

  protected readonly rows: { flag: Flag; label: string }[] = [
    { flag: 'hideVideo', label: 'education.text.showVideo' },
    { flag: 'showTopBar', label: 'education.text.showTopBar' },
    { flag: 'giftAnimate', label: 'education.text.showGifts' },
    { flag: 'onlineNotice', label: 'education.text.showEntries' },
    { flag: 'atMe', label: 'education.text.showAtMe' },
    { flag: 'chatFilter', label: 'education.text.showFilter' },
  ];
  private readonly present = linkedSignal(() => this.setting());

  /** The video is the only one whose flag hides it. */
  protected isOn(flag: Flag): boolean {
    return this.present()[flag] !== (flag === 'hideVideo');
  }

  protected toggle(flag: Flag): void {
    const members = { [flag]: !this.present()[flag] };
    this.present.update((setting) => ({ ...setting, ...members }));
    this.changed()(members);
  }

  protected share(): void {
    void this.common.closeModal('share');
  }
}
