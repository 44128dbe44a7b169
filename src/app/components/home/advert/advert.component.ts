import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommunityAdvert } from '../../../../../contract/common/general';
import { CommonService, type QueryParams } from '../../../service/common.service';

/** A banner that leads to a page of the client, or out of it. */
@Component({
  selector: 'app-advert',
  imports: [TranslatePipe],
  template: `
    @if (advert().ext_links === '1') {
      <button (click)="jumpExtLinks()">
        <img decoding="async" [alt]="'home.label.banner' | translate" [src]="advert().cover" />
      </button>
    } @else {
      <a target="_blank" rel="noopener noreferrer" [href]="advert().url">
        <img decoding="async" [alt]="'home.label.banner' | translate" [src]="advert().cover" />
      </a>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 8px var(--vt-edge) 4px;
      background: var(--vt-card);
    }
    /* For a moment it stands there unfilled: the posts below keep their place. */
    :host(:empty)::before {
      content: '';
      display: block;
      aspect-ratio: 20 / 3;
    }
    a,
    button {
      display: block;
      width: 100%;
    }
    img {
      width: 100%;
      aspect-ratio: 20 / 3;
      border-radius: var(--vt-radius);
      object-fit: cover;
      background: var(--vt-bone);
      opacity: var(--vt-picture-dim);
    }
  `,
})
export class AdvertComponent {
  private readonly common = inject(CommonService);
  readonly advert = input.required<CommunityAdvert>();

  protected jumpExtLinks(): void {
    const { internal_page, params, fullscreen } = this.advert();
    const query = queryOf(this.common.checkStr(params));
    if (query !== undefined) this.common.gotoDetail(internal_page, query, { fullscreen: fullscreen === '1' });
  }
}

/** Nothing when the text can't be read. */
function queryOf(params: string): QueryParams | null | undefined {
  try {
    return params ? (JSON.parse(params) as QueryParams) : null;
  } catch {
    return undefined;
  }
}
