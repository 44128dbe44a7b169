import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { allEntries, opensCreatorEntry } from '../../../components/creator/creator-menu';

/** The way to everything that creators have. */
@Component({
  selector: 'app-more',
  imports: [IconDirective, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar otherwise="/creator" [title]="'creator.title.moreFun' | translate" /></ion-header>
    <ion-content>
      <nav class="group doors">
        @for (entry of entries; track entry.path) {
          <button type="button" (click)="open(entry)">
            <span><svg class="i-20" [icon]="entry.icon"></svg></span>{{ entry.label | translate }}
          </button>
        }
      </nav>
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: 16px;
    }
    .doors {
      --n: 4;
      row-gap: 8px;
      padding: 12px 4px;
    }
  `,
})
export class CreatorMorePage {
  protected readonly entries = allEntries;
  protected readonly open = opensCreatorEntry();
}
