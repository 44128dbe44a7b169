import { type Language, type Message, textIn } from './refusal.ts';

/**
 * Names that the house has given, such as those of kinds. Tables and handlers keep the first one, 简体; people read theirs.
 *   const topics = new Names([['外汇', '外匯', 'Forex'], …]);
 */
export class Names {
  private readonly known: ReadonlyMap<string, Message>;

  constructor(names: readonly Message[]) {
    this.known = new Map(names.map((texts) => [texts[0], texts]));
  }

  all(language: Language): string[] {
    return [...this.known.values()].map((texts) => textIn(language, texts));
  }

  /** What has no other names keeps its own. */
  in(language: Language, name: string): string {
    const texts = this.known.get(name);
    return texts ? textIn(language, texts) : name;
  }

  /** Texts and HTML whose lines and pieces between the tags are names, such as the paragraphs of an article. */
  inHtml(language: Language, html: string): string {
    return html.replace(/[^<>\s](?:[^<>\n]*[^<>\s])?/g, (piece) => this.in(language, piece));
  }

  /** The kept name of what is called so in any language: a phone that has just changed its own still asks in the old one. */
  called(name: string): string | undefined {
    return [...this.known.values()].find((texts) => texts.includes(name))?.[0];
  }
}

export const languages: readonly Language[] = ['zh_CN', 'zh_TW', 'en_US'];

const endings: Record<Language, string> = { zh_CN: '', zh_TW: '_tw', en_US: '_en' };

/** A table that has a text in three languages keeps it in three columns: title, title_tw and title_en. */
export const columnIn = (language: Language, column: string): string => column + endings[language];

/** As a phone names it. */
export const languageNamed = (code: unknown): Language => languages.find((one) => one === code) ?? 'zh_CN';

/** From a table: 简体 | 繁體 | English. */
export const namesIn = (table: string): Names =>
  new Names(
    table
      .trim()
      .split('\n')
      .map((row) => row.split('|').map((cell) => cell.trim()) as Message),
  );
