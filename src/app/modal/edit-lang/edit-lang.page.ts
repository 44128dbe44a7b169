import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { LanguageListComponent } from '../../components/common/language-list/language-list.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { LanguageService } from '../../service/language.service';
import type { Language } from '../../utils/records';

/** The language of the whole client: stored, shown at once, and told to the page that asked. */
@Component({
  selector: 'app-edit-lang',
  imports: [IonContent, IonHeader, LanguageListComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar isDialog [title]="'ucenter.label.language' | translate" /></ion-header>
    <ion-content class="card"><app-language-list [selected]="defaultValue()" (chosen)="choose($event)" /></ion-content>
  `,
  styles: 'app-language-list { display: block; padding: 0 4px; }',
})
export class EditLangPage {
  private readonly common = inject(CommonService);
  private readonly languages = inject(LanguageService);
  readonly defaultValue = input<Language>();
  readonly submit = input<(lang: Language) => void>();

  protected choose(lang: Language): void {
    this.languages.choose(lang);
    this.submit()?.(lang);
    void this.common.closeModal();
  }
}
