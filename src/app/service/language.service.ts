import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { replaceAsked } from '../utils/address-settings';
import { allTextsArrived } from '../utils/all-texts';
import { fetchTexts } from '../utils/early-texts';
import { firstScreen } from '../utils/first-screen';
import { insist } from '../utils/insist';
import { isLanguage, storedLanguage } from '../utils/language';
import { nextTask } from '../utils/next-task';
import type { Language } from '../utils/records';
import { storage } from '../utils/storage';
import { TextLoader } from './text-loader';

const waitsForTexts = 5000;
const askAgainAfter = 5000;

const inTime = (texts: Promise<unknown>) =>
  Promise.race([texts, new Promise((resolve) => setTimeout(resolve, waitsForTexts))]);

function remember(lang: Language): void {
  replaceAsked({ lang });
  storage.change('setting', { lang });
}

/** The interface language: one table per language, loaded when it is first used. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly loader = inject(TextLoader);
  private readonly translate = inject(TranslateService);

  /** The first screen waits for its texts, though not for long; those that can't be had follow when they can. */
  async start(): Promise<void> {
    this.translate.onLangChange.subscribe(({ lang }) => (document.documentElement.lang = lang.replace('_', '-')));
    const texts = insist(() => firstValueFrom(this.translate.use(storedLanguage())), askAgainAfter);
    void texts.then(() => this.complete());
    await inTime(texts);
    if (!this.loader.incomplete) allTextsArrived();
    await nextTask();
  }

  /** Remembers the choice and shows it at once everywhere. */
  choose(lang: string): void {
    if (!isLanguage(lang)) return;
    const before = storedLanguage();
    remember(lang);
    this.show(lang, () => remember(before));
  }

  /** Another tab may have chosen one. */
  follow(): void {
    const lang = storedLanguage();
    if (lang !== this.translate.getCurrentLang()) this.show(lang);
  }

  /** For this run only. A language that we don't have is shown as the first one; one that can't be had is not shown. */
  show(lang: string, lost?: () => void): void {
    this.translate.use(isLanguage(lang) ? lang : 'zh_CN').subscribe({
      error: () => {
        if (storedLanguage() === lang) lost?.();
      },
    });
  }

  /** The texts that the first screen doesn't show. */
  private async complete(): Promise<void> {
    const lang = this.loader.incomplete;
    if (!lang) return;
    await firstScreen;
    const texts = insist(() => fetchTexts(lang), askAgainAfter);
    void inTime(texts).then(allTextsArrived);
    const table = await texts;
    delete this.loader.incomplete;
    this.translate.setTranslation(lang, table);
  }
}
