import { Component, computed, input } from '@angular/core';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { IconDirective } from '../common/icon/icon.directive';

/** "" for those that have none. */
export const thumbnailOf = (cover: string, side = 132): string =>
  cover && cover !== '0' ? `${cover}?x-oss-process=image/resize,limit_0,m_fill,w_${side},h_${side}/quality,q_100` : '';

/** The cover of a circle as a square of so many points; some have none: `<app-circle-cover [address]="circle.cover" [size]="72" />`. */
@Component({
  selector: 'app-circle-cover',
  imports: [CalmSrcDirective, IconDirective],
  template: `
    @if (picture()) {
      <img alt="" decoding="async" class="cov" [calmSrc]="picture()" />
    } @else {
      <span class="cov"><svg icon="people"></svg></span>
    }
  `,
  styles: `
    :host {
      flex: none;
      display: block;
    }
    span {
      display: grid;
      place-items: center;
      color: var(--vt-font-color-030);
    }
  `,
  host: { '[style.--s.px]': 'size()' },
})
export class CircleCoverComponent {
  readonly address = input.required<string>();
  readonly size = input(56);

  protected readonly picture = computed(() => thumbnailOf(this.address(), this.size() > 56 ? 162 : 132));
}
