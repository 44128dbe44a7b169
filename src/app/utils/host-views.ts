import { storage } from './storage';
import { isMultiple } from './utils';

/** Enough for the views that lie above one another, should the phone have to load one anew. */
const kept = 50;

/** Without the query: the router may have rewritten it. */
const pathOf = (address: string): string => /^#\/?([^?;]*)/.exec(new URL(address).hash)?.[1] ?? '';

/** The next view learns so whether the host application draws a bar above it. */
export function noteHostView(address: string, fillsScreen: boolean): void {
  const path = pathOf(address);
  const others = storage.read('full_views').filter((other) => other !== path);
  storage.write('full_views', fillsScreen ? [...others, path].slice(-kept) : others);
}

const isFull = storage.read('full_views').includes(pathOf(location.href));

/** Whether the client has opened this view of a host application to fill the screen: all bars are its own then. */
export const fillsHostScreen = (): boolean => isMultiple() && isFull;

/** Whether a host application draws a bar above this view. */
export const hasHostBar = (): boolean => isMultiple() && !isFull;
