import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';
import { APP_MODE } from '../utils/constants';
import { isLanguage, storedLanguage } from '../utils/language';
import type { Language } from '../utils/records';
import { storage } from '../utils/storage';

/** The interface language: one table per language, loaded when it is first used. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);

  /** The first screen waits for its texts, and is shown without them when they can't be had. */
  async start(): Promise<void> {
    this.translate.onLangChange.subscribe(({ lang }) => (document.documentElement.lang = lang.replace('_', '-')));
    await firstValueFrom(this.use(storedLanguage()));
  }

  /** Remembers the choice and shows it at once everywhere. */
  choose(lang: string): void {
    if (!isLanguage(lang)) return;
    if (APP_MODE === 'H5') storage.change('URL_PARAMS', { lang });
    storage.change('setting', { lang });
    this.use(lang).subscribe();
  }

  /** The fallback alone would leave the current language empty, and pages ask for it. */
  private use(lang: Language): Observable<void> {
    return this.translate.use(lang).pipe(
      catchError(() => of(undefined)),
      map(() => undefined),
    );
  }
}
