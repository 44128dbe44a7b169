import { Component, computed, input, linkedSignal } from '@angular/core';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { getQualificationIconByCode } from '../../../utils/qualifications';
import { addCacheBuster } from '../../../utils/utils';
import { CalmSrcDirective } from '../calm-src/calm-src.directive';

/** A face, its frame and the badge of a qualification. Taps belong to whoever shows it. */
@Component({
  selector: 'app-user-avatar',
  imports: [CalmSrcDirective, MzqheadPipe],
  templateUrl: './user-avatar.component.html',
  host: {
    class: 'av',
    '[style.--s.px]': 'height()',
    '[style.width.px]': 'width() === height() ? null : width()',
  },
  styleUrl: './user-avatar.component.css',
})
export class UserAvatarComponent {
  readonly avatar = input<string | null | undefined>('');
  readonly avatarFrame = input<string | null | undefined>('');
  readonly width = input(48);
  readonly height = input(48);
  /** Loads both pictures anew and cross-origin, so that they can be drawn onto a canvas. */
  readonly forceToRefresh = input(false);
  readonly qualification = input<string | null | undefined>('');

  /** The default one, too, when the picture can't be had. */
  protected readonly face = linkedSignal(() => this.avatar());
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
