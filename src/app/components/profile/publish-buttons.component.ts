/*
 * Offers two buttons that each lead to a page for writing, through the same navigation call of the
 * common service. The component keeps no state and takes no inputs, so whoever places it decides
 * when it is shown.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';

/** On one's own home: the ways to write something new, side by side. */
@Component({
  selector: 'app-publish-buttons',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" class="btn" (click)="addWeitie()">
      <svg icon="pen" class="i-20"></svg>{{ 'community.text.microPost' | translate }}
    </button>
    <button type="button" class="btn soft" (click)="goToAdd()">
      <svg icon="doc" class="i-20"></svg>{{ 'community.text.specialColumn' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }
    .btn {
      flex: 1;
      min-width: max-content;
      padding: 0 8px;
    }
    @media (max-width: 359px) {
      svg {
        display: none;
      }
    }
  `,
})
export class PublishButtonsComponent {
  private readonly common = inject(CommonService);

  protected addWeitie(): void {
    // The null says that no query goes along; the options come third. Unlike the pages about
    // users, which pass needlogin as false, both editors ask for a login.
    this.common.gotoDetail('community/submit-weitie-v2', null, { needlogin: true, fullscreen: true });
  }

  protected goToAdd(): void {
    this.common.gotoDetail('community/submit-haowen', null, { needlogin: true, fullscreen: true });
  }
}
