/*
 * Works out from one user object the small picture to show and whether a check mark goes with it.
 * Both are computed from the same input, so another user changes picture and mark together.
 */
import { Component, computed, input } from '@angular/core';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CalmSrcDirective } from '../calm-src/calm-src.directive';
import { IconDirective } from '../icon/icon.directive';

const verified = ['21', '22', '3', '4', '30', '31', '32'];
const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_120,h_120/quality,q_100';

/** The face of somebody in a list, with a mark on those whom the house has checked. */
@Component({
  selector: 'app-verified-face',
  imports: [CalmSrcDirective, IconDirective, MzqheadPipe],
  template: `
    <img decoding="async" alt="" [calmSrc]="picture() ?? ('' | mzqhead: 180 : 180)" />
    @if (isVerified()) {
      <svg icon="check"></svg>
    }
  `,
  styleUrl: './verified-face.component.css',
})
export class VerifiedFaceComponent {
  readonly user = input.required<{ mzqheadimg: string; gid: string }>();

  /**
   * Compares strings exactly: a gid of '21' gets the mark, the number 21 would not.
   */
  protected readonly isVerified = computed(() => verified.includes(this.user().gid));
  protected readonly picture = computed(() => {
    const { mzqheadimg } = this.user();
    // The text '0' counts as no picture, like an empty one; null sends the template to the pipe's
    // picture.
    return mzqheadimg && mzqheadimg !== '0' ? mzqheadimg + thumbnail : null;
  });
}
