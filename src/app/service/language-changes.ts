import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { listening } from '../utils/listening';
import { onceSeen } from '../utils/once-seen';

/**
 * For what the server names in the reader's language, on pages that stay alive meanwhile: it is asked for again when another
 * one has been chosen, as soon as somebody sees the page.
 *   whenLanguageChanges(() => this.list.start());
 */
export const whenLanguageChanges = (react: () => void): void =>
  listening()(inject(TranslateService).onLangChange, onceSeen(react));
