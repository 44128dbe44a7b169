import { Component, input, output } from '@angular/core';
import type { Language } from '../../../utils/records';
import { IconDirective } from '../icon/icon.directive';

export const languageNames: Record<Language, string> = { zh_CN: '简体', zh_TW: '繁體', en_US: 'English' };

/** The languages of the client, the chosen one ticked. */
@Component({
  selector: 'app-language-list',
  imports: [IconDirective],
  template: `
    @for (language of languages; track language.code) {
      <button class="cell" [attr.aria-pressed]="language.code === selected()" (click)="chosen.emit(language.code)">
        <span class="grow">{{ language.name }}</span>
        @if (language.code === selected()) {
          <svg icon="check" class="i-20 accent"></svg>
        }
      </button>
    }
  `,
  styles: '.cell { --from: 12px; background: none; } .cell > .i { color: var(--vt-accent); }',
})
export class LanguageListComponent {
  readonly selected = input<string | null | undefined>('');
  readonly chosen = output<Language>();
  protected readonly languages = Object.entries(languageNames).map(([code, name]) => ({
    code: code as Language,
    name,
  }));
}
