import type { Language } from './records';

/** Set by the build: changes with everything that the client is built from, so that texts can be kept until then. */
declare const BUILD_TEXTS: string;

export type Texts = Record<string, string>;
/** All texts of a language, or those that the client shows before any other page has been loaded. */
type Part = 'all' | 'first';

interface EarlyTexts {
  lang: Language;
  part: Part;
  table: Promise<Texts | undefined>;
}

/** The script that asks and the client that takes are built apart, so the table waits on the window. */
const early = globalThis as { earlyTexts?: EarlyTexts };

export const addressOfTexts = (lang: string, part: Part = 'all'): string =>
  `./assets/i18n_v2.9.5/${part === 'first' ? 'first_' : ''}${lang}.json?v=${BUILD_TEXTS}`;

/** Beside the API client, which would tell the reader of every failure. */
export async function fetchTexts(lang: Language, part: Part = 'all'): Promise<Texts> {
  const answer = await fetch(addressOfTexts(lang, part));
  if (!answer.ok) throw new Error(answer.statusText);
  return answer.json() as Promise<Texts>;
}

/** Asks for the texts while the client is still loading. */
export function askForTexts(lang: Language, part: Part): void {
  early.earlyTexts = { lang, part, table: fetchTexts(lang, part).catch(() => undefined) };
}

export function takeEarlyTexts(lang: string): EarlyTexts | undefined {
  const { earlyTexts } = early;
  delete early.earlyTexts;
  return earlyTexts?.lang === lang ? earlyTexts : undefined;
}
