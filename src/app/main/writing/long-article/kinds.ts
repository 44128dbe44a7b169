import { InjectionToken } from '@angular/core';

/** In what the editors of long articles differ. */
export interface LongArticleKind {
  /** What a picture becomes: one among the words, after which one goes on, or a line of its own with free lines behind. */
  picture: 'image' | 'contentImg';
  /** Free lines behind a picture of the market's now and of its news. */
  linesBehindMarket?: 1 | 3;
  /** Pictures of the market can be put into the text. */
  hasMarket?: boolean;
  /** A typed "@" or "#" opens its picker. */
  hasTriggers?: boolean;
  /** Whoever turns to the title is done with the panels. */
  titleClosesPanels?: boolean;
  /** A finger that moves over the page closes the keyboard. */
  movesCloseKeyboard?: boolean;
  /** A host application signs its user in by the address. */
  signsIn?: boolean;
}

export const longArticleKinds = {
  plain: { picture: 'image', titleClosesPanels: true },
  market: {
    picture: 'contentImg',
    linesBehindMarket: 1,
    hasMarket: true,
    hasTriggers: true,
    movesCloseKeyboard: true,
    signsIn: true,
  },
  belowKeyboards: { picture: 'contentImg', linesBehindMarket: 3, hasMarket: true, movesCloseKeyboard: true },
} satisfies Record<string, LongArticleKind>;

export const LONG_ARTICLE_KIND = new InjectionToken<LongArticleKind>('kind of long article');
