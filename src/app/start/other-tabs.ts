import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { EventService } from '../service/event.service';
import { listening } from '../utils/listening';
import { LanguageService } from '../service/language.service';
import { showStoredTheme } from '../service/theme';
import { isDoneElsewhere, tellOfElsewhere, whenStoredElsewhere } from '../utils/other-windows';
import { isMultiple } from '../utils/utils';

/** What the reader does with posts, people and his columns, by its channel. Each applies it as often as it hears it. */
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
  'EditColunms',
] as const;

/** A host application shows also an editor in a view of its own, and each page that was opened to choose or to change. */
const deedsInHost = [...deeds, 'NewArticle', 'QaEvent', 'RefrishLastPage', 'ArticleFontSize', 'TakeEvent'] as const;

interface Message {
  deed: (typeof deedsInHost)[number];
  value: object;
}

/** What the reader does in one tab shows in the others, too, and in the other views of a host application. */
export function followOtherTabs(): void {
  const [events, listen, line] = [inject(EventService), listening(), new BroadcastChannel('deeds')];
  for (const deed of isMultiple() ? deedsInHost : deeds) {
    const said: Observable<object> = events[`next${deed}`]();
    listen(said, (value) => {
      if (!isDoneElsewhere()) line.postMessage({ deed, value } satisfies Message);
    });
  }
  followSettings();
  line.onmessage = ({ data: { deed, value } }: MessageEvent<Message>) => {
    tellOfElsewhere(() => (events[`set${deed}`] as (value: object) => void)(value));
  };
}

/** Language, day and night are the same in all of them. */
function followSettings(): void {
  const language = inject(LanguageService);
  const follow = () => {
    language.follow();
    showStoredTheme();
  };
  whenStoredElsewhere('setting', follow);
  whenStoredElsewhere('URL_PARAMS', follow);
}
