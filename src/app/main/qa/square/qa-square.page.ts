import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { QaPages } from '../qa-pages';
import { QaTabsComponent } from './qa-tabs.component';

/** The square of questions and answers. */
@Component({
  selector: 'app-qa-square',
  imports: [IconDirective, PageBarComponent, QaTabsComponent, TranslatePipe],
  template: `
    <app-qa-tabs>
      <app-page-bar [title]="'qa.title.square' | translate">
        <button type="button" class="tap" [attr.aria-label]="'qa.title.myQa' | translate" (click)="pages.gotoMy()">
          <svg icon="person"></svg>
        </button>
      </app-page-bar>
    </app-qa-tabs>
  `,
})
export class QaSquarePage {
  protected readonly pages = inject(QaPages);
}
