import { afterRenderEffect, Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { DraftStateComponent } from '../../../components/editor/draft-state.component';
import { CommonService } from '../../../service/common.service';
import { KeyboardPort } from '../../../service/platform/keyboard.port';
import { type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { DraftKeeper } from './draft-keeper';
import { Guidance } from './guidance';
import { shortPostKinds } from './kinds';
import { provideShortPost } from './provide-short-post';
import { ShortPostFootComponent } from './short-post-foot.component';
import { ShortPostHeadComponent } from './short-post-head.component';
import { ShortPostPaperComponent } from './short-post-paper.component';

/** Where people write short posts. */
@Component({
  selector: 'app-submit-weitie-v2',
  imports: [
    DraftStateComponent,
    IonContent,
    IonFooter,
    ShortPostFootComponent,
    ShortPostHeadComponent,
    ShortPostPaperComponent,
  ],
  providers: [provideShortPost(shortPostKinds.usual)],
  template: `
    <app-short-post-head [isSaving]="keeper.isSaving()" (publish)="keeper.publish()" />
    <ion-content class="card" [inert]="keeper.isSaving()" (click)="paper()?.focus()">
      @if (keeper.draft.state() === 'ready') {
        <app-short-post-paper />
      } @else {
        <app-draft-state [draft]="keeper.draft" />
      }
    </ion-content>
    <ion-footer [inert]="keeper.isSaving()" [style.--keyboard.px]="keyboard.covered()">
      @if (keeper.draft.state() === 'ready') {
        <app-short-post-foot />
      }
    </ion-footer>
  `,
})
export class SubmitWeitieV2Page implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly guidance = inject(Guidance);
  protected readonly keeper = inject(DraftKeeper);
  protected readonly keyboard = inject(KeyboardPort);
  protected readonly paper = viewChild(ShortPostPaperComponent);
  private readonly isEntered = signal(false);

  constructor() {
    keepsWork(this);
    afterRenderEffect(() => {
      if (this.isEntered()) this.paper()?.goOn();
    });
  }

  mayLeave(): boolean | Promise<boolean> {
    return this.keeper.mayLeave();
  }

  ionViewDidEnter(): void {
    this.isEntered.set(true);
    this.guidance.check();
  }

  ionViewWillLeave(): void {
    this.guidance.leave();
    this.isEntered.set(false);
    void this.common.closeModal();
  }
}
