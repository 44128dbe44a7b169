import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';
import { replaceAsked } from '../utils/address-settings';
import { isLanguage, storedLanguage } from '../utils/language';
import { nextTask } from '../utils/next-task';
import { storage } from '../utils/storage';

/** The interface language: one table per language, loaded when it is first used. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);

  /** The first screen waits for its texts, and is shown without them when they can't be had. */
  async start(): Promise<void> {
    this.translate.onLangChange.subscribe(({ lang }) => (document.documentElement.lang = lang.replace('_', '-')));
    await firstValueFrom(this.show(storedLanguage()));
    await nextTask();
  }

  /** Remembers the choice and shows it at once everywhere. */
  choose(lang: string): void {
    if (!isLanguage(lang)) return;
    replaceAsked({ lang });
    storage.change('setting', { lang });
    this.show(lang);
  }

  /** For this run only. A language that we don't have is shown as the first one. */
  show(lang: string): Observable<void> {
    return this.translate.use(isLanguage(lang) ? lang : 'zh_CN').pipe(
      catchError(() => of(undefined)),
      map(() => undefined),
    );
  }
}
