import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { CommonService } from '../../service/common.service';
import { framed } from './frame-address';

/** Somebody else's page, such as an institution's web chat. It sees nothing of the client around it. */
@Component({
  selector: 'app-iframe-modal',
  imports: [IconDirective, IonContent, IonHeader, IonToolbar, TranslatePipe],
  templateUrl: './iframe-modal.page.html',
  styleUrl: './iframe-modal.page.css',
})
export class IframeModalPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly sanitizer = inject(DomSanitizer);
  readonly csUrl = input('');
  /** What the browser may open; nothing for an unsafe address. */
  protected readonly frame = computed(() => {
    const found = framed(this.csUrl(), location);
    return found && { ...found, address: this.sanitizer.bypassSecurityTrustResourceUrl(this.csUrl()) };
  });

  ngOnInit(): void {
    if (!this.frame()) this.common.openErrToast(this.common.getLangByPath('modal.tips.pageRefused'));
  }

  protected finish(): void {
    void this.common.closeModal();
  }
}
