import { HOST_LIST_URL } from '../utils/constants';
import type { HostList } from '../utils/records';
import { storage } from '../utils/storage';

/** Fetched beside the API client: a failure handled there would ask for this list again, and so on. */
export async function loadHostList(): Promise<void> {
  try {
    const answer = await fetch(`${HOST_LIST_URL}?t=${Date.now()}`);
    if (!answer.ok) throw new Error(answer.statusText);
    storage.write('app_api_url', (await answer.json()) as HostList);
  } catch {
    storage.write('app_api_url', null);
  }
}
