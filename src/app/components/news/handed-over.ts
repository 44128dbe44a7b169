import { storage } from '../../utils/storage';

/** What a list has put into the storage for the page that it opens; nothing when there is none. */
export function handedOver<Item extends object>(
  key: 'flash-new-detail' | 'calendar-event-detail',
): Partial<Item> | undefined {
  try {
    const item = JSON.parse(storage.read(key)) as Partial<Item> | null;
    return item && typeof item === 'object' ? item : undefined;
  } catch {
    return undefined;
  }
}
