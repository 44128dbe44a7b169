import { Component, computed, input } from '@angular/core';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { getQualificationIconByCode } from '../../utils/qualifications';
import { addCacheBuster } from '../../utils/utils';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';

const isNone = (address: string | null | undefined) => !address || address === '0';

/**
 * A face beside a message. Without a frame it fills its box, unlike `app-user-avatar`, whose faces stand on one line
 * with and without frames.
 */
@Component({
  selector: 'app-chat-user-avatar',
  imports: [CalmSrcDirective, MzqheadPipe],
  template: `
    <img
      class="head"
      draggable="false"
      decoding="async"
      alt=""
      [class.framed]="frame()"
      [attr.crossorigin]="forceToRefresh() ? 'anonymous' : null"
      [calmSrc]="forceToRefresh() ? (avatar() | mzqhead: 'refresh') : (avatar() | mzqhead: width() * 2 : height() * 2)"
    />
    @if (frame(); as address) {
      <img
        class="frame"
        draggable="false"
        alt=""
        [attr.crossorigin]="forceToRefresh() ? 'anonymous' : null"
        [calmSrc]="address"
      />
    }
    @if (icon(); as address) {
      <img class="badge" draggable="false" alt="" [calmSrc]="address" />
    }
  `,
  host: { '[style.width.px]': 'width()', '[style.height.px]': 'height()' },
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
    }
    .head {
      border-radius: 50%;
      background: var(--vt-sunken);
      object-fit: cover;
    }
    .framed {
      position: absolute;
      inset: calc(100% / 12);
      width: calc(100% * 5 / 6);
      height: calc(100% * 5 / 6);
    }
    .frame {
      position: absolute;
      inset: 0;
    }
    .badge {
      position: absolute;
      right: 0;
      bottom: 0;
      width: 14px;
      height: 14px;
    }
  `,
})
export class ChatUserAvatarComponent {
  readonly avatar = input<string | null | undefined>('');
  readonly avatarFrame = input<string | null | undefined>('');
  readonly width = input(48);
  readonly height = input(48);
  /** Loads both pictures anew and cross-origin, so that they can be drawn onto a canvas. */
  readonly forceToRefresh = input(false);
  readonly qualification = input<string | null | undefined>('');

  protected readonly frame = computed(() => {
    const address = this.avatarFrame();
    if (isNone(address)) return '';
    return this.forceToRefresh() ? addCacheBuster(address ?? '') : (address ?? '');
  });
  protected readonly icon = computed(() => getQualificationIconByCode(this.qualification() ?? ''));
}
