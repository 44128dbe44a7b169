import { computed } from '@angular/core';
import { APP_MODE } from './constants';
import { storage } from './storage';
import { stored } from './stored';

/** The browser build keeps this setting beside those of its address. */
const place = APP_MODE === 'H5' ? 'URL_PARAMS' : 'setting';
const record = stored(place);

/** Whether the posts of those whom somebody follows come with related ones. */
export const hasRelatedPosts = computed(() => (record().related_search ?? '0') === '0');

export function switchRelatedPosts(): void {
  storage.change(place, { related_search: hasRelatedPosts() ? '1' : '0' });
}
