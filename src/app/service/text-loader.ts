import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { MissingTranslationHandler, MissingTranslationHandlerParams, TranslateLoader } from '@ngx-translate/core';
import { from, type Observable, of, switchMap } from 'rxjs';
import { addressOfTexts, takeEarlyTexts, type Texts } from '../utils/early-texts';
import type { Language } from '../utils/records';

/** One table per language. The start has asked for the first one already, and perhaps for the first screen's texts alone. */
@Injectable({ providedIn: 'root' })
export class TextLoader implements TranslateLoader, MissingTranslationHandler {
  private readonly http = inject(HttpClient);
  /** The language of which only the first screen's texts are here. */
  incomplete?: Language;

  getTranslation(lang: string): Observable<Texts> {
    const all = () => this.http.get<Texts>(addressOfTexts(lang));
    const early = takeEarlyTexts(lang);
    if (!early) return all();
    return from(early.table).pipe(
      switchMap((table) => {
        if (!table) return all();
        if (early.part === 'first') this.incomplete = early.lang;
        return of(table);
      }),
    );
  }

  /** What is still on its way shows as nothing: its key would flash. */
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const isOnItsWay = translateService.getCurrentLang() === this.incomplete && /^[a-z]+(\.[\w-]+){2,}$/.test(key);
    return isOnItsWay ? '' : key;
  }
}
