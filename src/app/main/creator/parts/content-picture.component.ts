import { Component, input } from '@angular/core';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';

/** The picture of something that the reader has published; that of a film says so, and how long it takes. */
@Component({
  selector: 'app-content-picture',
  imports: [CalmSrcDirective, IconDirective],
  template: `
    <img alt="" decoding="async" [calmSrc]="address()" />
    @if (isFilm()) {
      <span class="play small-one"><svg icon="play" class="i-16 fill"></svg></span>
    }
    @if (length(); as length) {
      <span class="on-pic right low">{{ length }}</span>
    }
  `,
  styles: ':host { flex: none; width: 100px; height: 60px; }',
  host: { class: 'pic' },
})
export class ContentPictureComponent {
  readonly address = input.required<string>();
  readonly isFilm = input(false);
  readonly length = input('');
}
