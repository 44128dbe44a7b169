import { InjectionToken } from '@angular/core';

/** In what the editors of short posts differ. */
export interface ShortPostKind {
  /** Whether a post that is left is kept on the server, after a question, or on the phone. */
  keeper: 'server' | 'phone';
  pictures: { most: number; isQuietAtFirst?: boolean };
  /** The address may bring the whole text. */
  takesContent?: boolean;
  /** Who publishes or gives up gets to the first page of all, not to the one before. */
  endsOnRoot?: boolean;
  /** The caret is back in the text after a mention and after a topic. */
  goesOnWriting?: boolean;
  hasOrders?: boolean;
  /** What a draft without words holds. */
  emptyDraft: '' | ' ';
  /** A draft knows no more of its circle than its name. */
  isGroupShortened?: boolean;
}

export const shortPostKinds = {
  usual: {
    keeper: 'server',
    pictures: { most: 9 },
    takesContent: true,
    goesOnWriting: true,
    hasOrders: true,
    emptyDraft: ' ',
  },
  belowKeyboards: {
    keeper: 'server',
    pictures: { most: 9 },
    endsOnRoot: true,
    emptyDraft: '',
    isGroupShortened: true,
  },
  onPhone: {
    keeper: 'phone',
    pictures: { most: 3, isQuietAtFirst: true },
    emptyDraft: '',
  },
} satisfies Record<string, ShortPostKind>;

export const SHORT_POST_KIND = new InjectionToken<ShortPostKind>('kind of short post');
