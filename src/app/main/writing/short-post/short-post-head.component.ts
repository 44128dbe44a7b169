/*
 * Shows the title bar with a way to cancel, a sign while saving and the button that publishes. It
 * reads the state of the button from the shared ShortPost but sends nothing itself: the page has
 * to answer `publish`.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ShortPost } from './short-post';

/** The bar of the editors of short posts. A host application shows it, too: it has the button that publishes. */
@Component({
  selector: 'app-short-post-head',
  imports: [IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar
        inHost
        [title]="'community.title.submit-weitie' | translate"
        [backText]="'common.button.cancel' | translate"
      >
        @if (isSaving()) {
          <i class="spin" role="status" [attr.aria-label]="'common.tips.saving' | translate"></i>
        }
        <button type="button" class="btn mini" [disabled]="post.publishDisable()" (click)="publish.emit()">
          @if (post.submitType()) {
            <i class="spin"></i>
          }
          {{ 'common.button.publish' | translate }}
        </button>
      </app-page-bar>
    </ion-header>
  `,
  styles: `
    [role='status'] {
      margin-inline-end: 8px;
    }
  `,
})
export class ShortPostHeadComponent {
  protected readonly post = inject(ShortPost);
  /**
   * Comes from the page, because ShortPost knows only of its own sending, in `submitType`.
   */
  readonly isSaving = input(false);
  readonly publish = output<void>();
}
