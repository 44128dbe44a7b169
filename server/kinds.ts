import type { Kinds } from './base/kinds.ts';
import { communityKinds } from './community/kinds.ts';
import { eduKinds } from './edu/kinds.ts';
import { liveKinds } from './live/kinds.ts';
import { newsKinds } from './news/kinds.ts';
import { qaKinds } from './qa/kinds.ts';

/** All that people like, comment, quote, share and report. */
export const kinds: Kinds = { ...communityKinds, ...eduKinds, ...liveKinds, ...newsKinds, ...qaKinds };
