import { effect, untracked } from '@angular/core';
import { storage, type StorageKey, type StoredValue } from './storage';
import { stored } from './stored';

/** Lists whose items say whose they are. */
type OwnList = {
  [Key in StorageKey]: StoredValue<Key> extends readonly { uid: string }[] ? Key : never;
}[StorageKey];
type Item<Key extends OwnList> = StoredValue<Key>[number];

/** Whose work stands on the phone: of who is signed in, or whose login has expired. "" is a guest. */
export const presentWriter = (): string => storage.read('userinfo')?.uid ?? storage.read('expired_uid');

const isOwn = ({ uid }: { uid: string }) => !uid || uid === presentWriter();

/** What the present writer has begun; a guest's is that of whoever signs in. What others wrote waits for them. */
export const ownItems = <Key extends OwnList>(key: Key): Item<Key>[] =>
  (storage.read(key) as readonly Item<Key>[]).filter(isOwn);

/** Replaces them. False when the phone has no room left. */
export function keepOwn<Key extends OwnList>(key: Key, items: readonly Omit<Item<Key>, 'uid'>[]): boolean {
  const uid = presentWriter();
  const others = (storage.read(key) as readonly Item<Key>[]).filter((item) => !isOwn(item));
  return storage.write(key, [...others, ...items.map((item) => ({ ...item, uid }))] as StoredValue<Key>);
}

/**
 * For a form on the screen: when somebody else signs in above it, what stands there waits for its writer. `begin` shows
 * what the new one has begun there.
 */
export function whenWriterChanges(begin: () => void): void {
  const [user, expired] = [stored('userinfo'), stored('expired_uid')];
  let writer = presentWriter();
  effect(() => {
    const present = user()?.uid ?? expired();
    if (!present || present === writer) return;
    // What a guest has typed is that of whoever signs in.
    if (writer) untracked(begin);
    writer = present;
  });
}

const single = ['create_group_info', 'community_article_draft_weitie'] as const;

/** Before another user takes a phone over: drafts that have one place there wait for `uid`. */
export function shelveDrafts(uid: string): void {
  const drafts = single.flatMap((key) =>
    storage.has(key) ? { uid, key, text: JSON.stringify(storage.read(key)) } : [],
  );
  const others = storage.read('shelved_drafts').filter((draft) => draft.uid !== uid);
  storage.write('shelved_drafts', [...others, ...drafts]);
}

/** Once he is back. */
export function unshelveDrafts(uid: string): void {
  const drafts = storage.read('shelved_drafts');
  for (const { key, text } of drafts.filter((draft) => draft.uid === uid))
    storage.write(key, JSON.parse(text) as StoredValue<typeof key>);
  const others = drafts.filter((draft) => draft.uid !== uid);
  if (others.length < drafts.length) storage.write('shelved_drafts', others);
}
