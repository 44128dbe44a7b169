import { computed, type Signal, signal, type WritableSignal } from '@angular/core';
import { storage, type StorageKey, type StoredValue } from './storage';

const changes = new Map<StorageKey, WritableSignal<number>>();

function changesOf(key: StorageKey): WritableSignal<number> {
  const known = changes.get(key);
  if (known) return known;
  const count = signal(0);
  changes.set(key, count);
  return count;
}

const hasChanged = (key: StorageKey) => changes.get(key)?.update((count) => count + 1);
storage.changed = hasChanged;
// Another window of the same browser shares the stored values.
window.addEventListener('storage', ({ key }) => hasChanged(key as StorageKey));

/**
 * A stored value as a signal: `stored('userinfo')` is always the present record of who is signed in, or null. Pages keep
 * no copies of it.
 */
export const stored = <Key extends StorageKey>(key: Key): Signal<StoredValue<Key>> =>
  computed(() => {
    changesOf(key)();
    return storage.read(key);
  });
