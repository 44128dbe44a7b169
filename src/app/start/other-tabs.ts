import { inject } from '@angular/core';
import { type Observable, skip } from 'rxjs';
import { EventService } from '../service/event.service';
import { listening } from '../utils/listening';

/** What the reader does with posts and people, by its channel. Each applies it as often as it hears it. */
const deeds = [
  'Like',
  'Collect',
  'CollectCourse',
  'Attention',
  'Banuser',
  'Uninterested',
  'DeleteArticle',
  'DeleteQuestion',
  'DeleteAnswer',
  'DeleteCourse',
] as const;

interface Message {
  deed: (typeof deeds)[number];
  value: object;
}

/** What the reader does in one tab shows in the others, too, and in the other views of a host application. */
export function followOtherTabs(): void {
  const [events, listen, line] = [inject(EventService), listening(), new BroadcastChannel('deeds')];
  let heard: object | undefined;
  for (const deed of deeds) {
    // The channel begins with what happened before.
    const said: Observable<object> = events[`get${deed}`]();
    listen(said.pipe(skip(1)), (value) => {
      if (value !== heard) line.postMessage({ deed, value } satisfies Message);
    });
  }
  line.onmessage = ({ data: { deed, value } }: MessageEvent<Message>) => {
    heard = value;
    (events[`set${deed}`] as (value: object) => void)(value);
  };
}
