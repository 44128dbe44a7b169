/*
 * Hands the language picked in the list to LanguageService and closes the popover around it.
 */
import { Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LanguageListComponent } from '../../../components/common/language-list/language-list.component';
import { CommonService } from '../../../service/common.service';
import { LanguageService } from '../../../service/language.service';

/** The language menu of the login page. */
@Component({
  selector: 'app-language-picker',
  imports: [LanguageListComponent],
  template: '<app-language-list [selected]="selectedLanguage" (chosen)="setLanguage($event)" />',
})
export class LanguagePickerComponent {
  private readonly languages = inject(LanguageService);
  private readonly common = inject(CommonService);
  /**
   * Read once, when the menu is created. It does not follow a later change of language, and a
   * choice closes the menu anyway.
   */
  protected readonly selectedLanguage = inject(TranslateService).getCurrentLang();

  protected setLanguage(lang: string): void {
    this.languages.choose(lang);
    void this.common.closePopover({ lang });
  }
}
