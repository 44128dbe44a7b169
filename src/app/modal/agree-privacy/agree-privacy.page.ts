import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CmsArticle } from '../../../../contract/cms/article';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { DevicePort } from '../../service/platform/device.port';
import { storage } from '../../utils/storage';

/** Nothing of the client starts before the privacy policy is accepted. Only consent closes this dialog. */
@Component({
  selector: 'app-agree-privacy',
  imports: [IonContent, IonFooter, IonHeader, PageBarComponent, SafeHtmlPipe, TranslatePipe],
  templateUrl: './agree-privacy.page.html',
  styleUrl: './agree-privacy.page.css',
})
export class AgreePrivacyPage {
  private readonly common = inject(CommonService);
  private readonly device = inject(DevicePort);
  private readonly http = inject(HttpService);
  protected readonly article = signal<CmsArticle | null>(null);
  protected readonly state = signal<'loading' | 'shown' | 'failed'>('loading');

  constructor() {
    this.load();
  }

  protected load(): void {
    this.state.set('loading');
    const body = { title: '', column_code: 'PRIVACY_POLICY', contain_sub_cols: '', summary: '', content: '' };
    this.http.post('?route=cms/article/one', body).subscribe({
      next: ({ errcode, data }) => {
        const isThere = errcode === '0' && data !== null;
        if (isThere) this.article.set(data);
        this.state.set(isThere ? 'shown' : 'failed');
      },
      error: () => this.state.set('failed'),
    });
  }

  protected agree(): void {
    const article = this.article();
    storage.change('setting', {
      agree_privacy: {
        agree: '0',
        privacy_id: article?.id ?? null,
        update_time: article?.page_time ?? null,
        agree_time: String(Math.round(Date.now() / 1000)),
      },
    });
    void this.common.closeModal({ agree: '0' });
  }

  /** Where the app can't close itself it asks the user to. */
  protected async refuse(): Promise<void> {
    if (await this.device.exit()) return;
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openNotice(text('common.tips.privacyRefused'), text('shop.label.affirm'));
  }
}
