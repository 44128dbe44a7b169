import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, type Observable, retry, tap, timer } from 'rxjs';
import { replaceAsked } from '../utils/address-settings';
import { isLanguage, storedLanguage } from '../utils/language';
import { nextTask } from '../utils/next-task';
import type { Language } from '../utils/records';
import { storage } from '../utils/storage';

const waitsForTexts = 5000;
const askAgainAfter = 5000;

function remember(lang: Language): void {
  replaceAsked({ lang });
  storage.change('setting', { lang });
}

/** The interface language: one table per language, loaded when it is first used. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);

  /** The first screen waits for its texts, though not for long; those that can't be had follow when they can. */
  async start(): Promise<void> {
    this.translate.onLangChange.subscribe(({ lang }) => (document.documentElement.lang = lang.replace('_', '-')));
    await new Promise<void>((resolve) => {
      setTimeout(resolve, waitsForTexts);
      defer(() => this.use(storedLanguage()))
        .pipe(tap({ error: () => resolve() }), retry({ delay: (_reason, tries) => timer(tries * askAgainAfter) }))
        .subscribe(() => resolve());
    });
    await nextTask();
  }

  /** Remembers the choice and shows it at once everywhere. */
  choose(lang: string): void {
    if (!isLanguage(lang)) return;
    const before = storedLanguage();
    remember(lang);
    this.show(lang, () => remember(before));
  }

  /** For this run only. A language that we don't have is shown as the first one. */
  show(lang: string, lost?: () => void): void {
    const [before, wanted] = [this.translate.getCurrentLang(), isLanguage(lang) ? lang : 'zh_CN'];
    this.use(wanted).subscribe({
      error: () => {
        if (!before || this.translate.getCurrentLang() !== wanted) return;
        lost?.();
        this.translate.use(before);
      },
    });
  }

  /** Texts that didn't arrive come as an empty table, which would be kept for the whole run. */
  private use(lang: Language): Observable<object> {
    return this.translate.use(lang).pipe(
      tap((texts) => {
        if (Object.keys(texts).length) return;
        this.translate.resetLang(lang);
        throw new Error(`no texts in ${lang}`);
      }),
    );
  }
}
