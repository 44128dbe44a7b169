import { inject, type WritableSignal } from '@angular/core';
import type { RecommendedUser } from '../../../../../contract/members/members';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';

/** Keeps a list of people true while its page lives: whom the reader follows, and whom he has blocked. */
export function followPeople(people: WritableSignal<readonly RecommendedUser[]>): void {
  const events = inject(EventService);
  const listen = listening();

  listen(events.getAttention(), ({ code, method, uid }) => {
    const attention_to = method === 'attention' ? '1' : '0';
    const isMeant = (user: RecommendedUser) => user.uid === uid && user.attention_to !== attention_to;
    if (code !== '0' || !people().some(isMeant)) return;
    people.update((users) => users.map((user) => (isMeant(user) ? { ...user, attention_to } : user)));
  });
  listen(events.getBanuser(), ({ code, uid }) => {
    if (code === '0') people.update((users) => users.filter((user) => user.uid !== uid));
  });
}
