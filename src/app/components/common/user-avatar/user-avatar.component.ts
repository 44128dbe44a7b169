import { Component, computed, input, linkedSignal } from '@angular/core';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { getQualificationIconByCode } from '../../../utils/qualifications';
import { addCacheBuster } from '../../../utils/utils';

/** A face, its frame and the badge of a qualification. Taps belong to whoever shows it. */
@Component({
  selector: 'app-user-avatar',
  imports: [MzqheadPipe],
  template: `
    <img
      class="head"
      draggable="false"
      decoding="async"
      alt=""
      [attr.crossorigin]="forceToRefresh() ? 'anonymous' : null"
      [src]="forceToRefresh() ? (avatar() | mzqhead: 'refresh') : (avatar() | mzqhead)"
      [style]="headStyle()"
    />
    @if (frame(); as address) {
      <img
        class="frame"
        draggable="false"
        alt=""
        [attr.crossorigin]="forceToRefresh() ? 'anonymous' : null"
        [src]="address"
      />
    }
    @if (qicon(); as address) {
      <img class="badge" draggable="false" alt="" [src]="address" />
    }
  `,
  host: {
    class: 'av',
    '[style.--s.px]': 'width()',
    '[style.width.px]': 'width()',
    '[style.height.px]': 'height()',
  },
  styles: `
    :host {
      padding: 0;
    }
    .head {
      object-fit: cover;
      background: var(--vt-sunken);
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
export class UserAvatarComponent {
  readonly avatar = input<string | null | undefined>('');
  readonly avatarFrame = input<string | null | undefined>('');
  readonly width = input(48);
  readonly height = input(48);
  /** Loads both pictures anew and cross-origin, so that they can be drawn onto a canvas. */
  readonly forceToRefresh = input(false);
  readonly qualification = input<string | null | undefined>('');

  protected readonly headStyle = computed(() => {
    const [width, height] = [(this.width() * 5) / 6, (this.height() * 5) / 6];
    return {
      width: `${width}px`,
      height: `${height}px`,
      borderRadius: `${height}px`,
      margin: `${this.height() / 12}px`,
    };
  });

  protected readonly frame = computed(() => {
    const address = this.avatarFrame();
    if (!address || address === '0') return '';
    return this.forceToRefresh() ? addCacheBuster(address) : address;
  });

  /** A qualification that goes away leaves its badge until the view is built anew. */
  protected readonly qicon = linkedSignal<string | null | undefined, string>({
    source: this.qualification,
    computation: (code, before) => (!code && before ? before.value : this.getQualificationIconByCode()),
  });

  getQualificationIconByCode(): string {
    return getQualificationIconByCode(this.qualification() ?? '');
  }
}
