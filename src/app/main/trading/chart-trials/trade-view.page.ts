import { afterNextRender, Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommunityFooterInputComponent } from '../../../components/community/footer-input/community-footer-input.component';
import { areaDrawing, lineDrawing } from './drawings';

/** For developers: two drawn charts, and what the comment bar tells its page. */
@Component({
  selector: 'app-trade-view',
  imports: [CommunityFooterInputComponent, IonContent, IonFooter, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined"><app-page-bar inHost title="trade-view" /></ion-header>
    <ion-content>
      <p>inputData: {{ inputData() }}</p>
      <p>isLike: {{ isLike() }}</p>
      <p>isCollect: {{ isCollect() }}</p>
      <div class="drawings">
        <img alt="" [src]="showImage()" />
        <img alt="" [src]="showImage2()" />
      </div>
    </ion-content>
    <ion-footer>
      <app-community-footer-input
        [data]="{ isLiked: isLike(), collect_article: isCollect() ? '1' : '0' }"
        [(inputtext)]="typed"
        (doSend)="doSend($event)"
        (doLike)="isLike.set(!isLike())"
        (doCollect)="isCollect.set(!isCollect())"
      />
    </ion-footer>
  `,
  styleUrl: './trial.css',
})
export class TradeViewPage {
  private readonly data = Array.from({ length: 150 }, (_, place) => 1820 + 9 * Math.sin(place / 9) + place / 12);
  protected readonly showImage = signal('');
  protected readonly showImage2 = signal('');
  protected readonly typed = signal('');
  protected readonly inputData = signal('');
  protected readonly isLike = signal(false);
  protected readonly isCollect = signal(false);

  constructor() {
    afterNextRender(() => {
      this.createImg();
      this.createImg2();
    });
  }

  protected createImg(): void {
    this.showImage.set(lineDrawing());
  }

  protected createImg2(): void {
    this.showImage2.set(areaDrawing(this.data));
  }

  protected doSend(text: string): void {
    this.inputData.set(text);
    this.typed.set('');
  }
}
