import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { shownLanguage } from '../../../utils/shown-language';

/** How the pictures of a language end. */
const endings: Record<string, string> = { en_US: '_en', zh_TW: '_tw' };

/** What each level of a circle's owner and of those who help him wants, as two pictures. */
@Component({
  selector: 'app-group-task-rule',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'task.rules.title' | translate" /></ion-header>
    <ion-content class="card">
      <h2>{{ 'task.rules.subtitle.circle_main_task' | translate }}{{ 'common.label.colon' | translate }}</h2>
      <img alt="" [src]="imageList[0]" />
      <p>{{ 'task.rules.label.upgrade_notice_creater' | translate }}</p>
      <h2>{{ 'task.rules.subtitle.management_task' | translate }}{{ 'common.label.colon' | translate }}</h2>
      <img alt="" [src]="imageList[1]" />
      <p>{{ 'task.rules.label.upgrade_notice_manager' | translate }}</p>
    </ion-content>
  `,
  styles: `
    h2 {
      padding: 16px var(--vt-edge) 8px;
      font-size: var(--vt-text-title);
    }
    img {
      width: calc(100% - 2 * var(--vt-edge));
      margin: 0 var(--vt-edge);
      border-radius: var(--vt-radius);
      opacity: var(--vt-picture-dim);
    }
    /* Black words on pale ground turn round. */
    :host-context(.dark) img {
      filter: invert(0.92) hue-rotate(180deg);
    }
    p {
      padding: 8px var(--vt-edge) 16px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
    }
  `,
})
export class GroupTaskRulePage {
  protected readonly imageList = [1, 2].map(
    (number) => `/assets/images/group/group-task-rule0${number}${endings[shownLanguage()] ?? ''}.png`,
  );
}
