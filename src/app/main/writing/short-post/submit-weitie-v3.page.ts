import { Component, effect, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DraftStateComponent } from '../../../components/editor/draft-state.component';
import { CommonService } from '../../../service/common.service';
import { type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { DraftKeeper } from './draft-keeper';
import { EditorTools } from './editor-tools';
import { Guidance } from './guidance';
import { KeyboardRows } from './keyboard-rows';
import { shortPostKinds } from './kinds';
import { provideShortPost } from './provide-short-post';
import { ShortPostFootComponent } from './short-post-foot.component';
import { ShortPostHeadComponent } from './short-post-head.component';
import { ShortPostPaperComponent } from './short-post-paper.component';

/** The editor of short posts for phones whose keyboard covers the page: the text field gives way to it. */
@Component({
  selector: 'app-submit-weitie-v3',
  imports: [DraftStateComponent, IonContent, ShortPostFootComponent, ShortPostHeadComponent, ShortPostPaperComponent],
  providers: [provideShortPost(shortPostKinds.belowKeyboards)],
  template: `
    <app-short-post-head [isSaving]="keeper.isSaving()" (publish)="keeper.publish()" />
    <ion-content class="card" [inert]="keeper.isSaving()">
      @if (keeper.draft.state() === 'ready') {
        <div class="all">
          <app-short-post-paper [rows]="textareaRows()" (focused)="rows.onFocus()" (left)="rows.onBlur()" />
          <app-short-post-foot [style.--vpHeight.px]="rows.footerBarBottom()" />
        </div>
      } @else {
        <app-draft-state [draft]="keeper.draft" />
      }
    </ion-content>
  `,
  styles: `
    .all {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
    app-short-post-paper {
      flex: 1;
      min-height: auto;
    }
    app-short-post-foot {
      position: sticky;
      bottom: var(--vpHeight);
    }
  `,
})
export class SubmitWeitieV3Page implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly guidance = inject(Guidance);
  private readonly tools = inject(EditorTools);
  protected readonly keeper = inject(DraftKeeper);
  protected readonly rows = new KeyboardRows(this.common.judgeDeviceType().isIOS);

  constructor() {
    keepsWork(this);
    effect((onCleanup) => {
      this.tools.clickedButton();
      this.rows.reset();
      if (this.tools.showEmoji()) onCleanup(this.rows.makeRoomForFaces());
    });
  }

  mayLeave(): boolean | Promise<boolean> {
    return this.keeper.mayLeave();
  }

  ionViewDidEnter(): void {
    this.guidance.check();
  }

  ionViewWillLeave(): void {
    this.guidance.leave();
    void this.common.closeModal();
  }

  /** The whole part shows. */
  protected textareaRows(): number {
    return Math.max(1, Math.floor(this.rows.textareaRows()));
  }
}
