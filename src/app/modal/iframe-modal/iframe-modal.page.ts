import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { CommonService } from '../../service/common.service';
import { frameAddress } from './frame-address';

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
  private readonly allowed = computed(() => frameAddress(this.csUrl(), location));
  protected readonly address = computed(() => {
    const address = this.allowed();
    return address === null ? null : this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });

  ngOnInit(): void {
    if (!this.allowed()) this.common.openErrToast(this.common.getLangByPath('modal.tips.pageRefused'));
  }

  protected finish(): void {
    void this.common.closeModal();
  }
}
