import type { Provider } from '@angular/core';
import { DraftKeeper } from './draft-keeper';
import { EditorTools } from './editor-tools';
import { Guidance } from './guidance';
import { SHORT_POST_KIND, type ShortPostKind } from './kinds';
import { PhoneKeeper } from './phone-keeper';
import { ShortPost } from './short-post';

/** What the page of an editor shares with its parts. */
export const provideShortPost = (kind: ShortPostKind): Provider[] => [
  { provide: SHORT_POST_KIND, useValue: kind },
  ShortPost,
  EditorTools,
  Guidance,
  DraftKeeper,
  PhoneKeeper,
];
