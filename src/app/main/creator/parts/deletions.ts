import { inject } from '@angular/core';
import type { PublishedContentItem } from '../../../../../contract/members/my_publish';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';

/** Hears of everything that is deleted, on whatever page: what it was, by its `content_type`, and its id. */
export function whenDeleted(react: (content_type: PublishedContentItem['content_type'], id: string) => void): void {
  const [listen, events] = [listening(), inject(EventService)];
  listen(events.getDeleteArticle(), ({ code, aid }) => code === '0' && aid && react('1', aid));
  listen(events.getDeleteQuestion(), ({ code, id }) => code === '0' && id && react('5', id));
  // A question that is cancelled on its own page says so there.
  listen(events.getQaEvent(), ({ code, type, aid }) => {
    if (code === '0' && type === 'question-del' && aid) react('5', aid);
  });
  listen(events.getDeleteCourse(), ({ code, id }) => code === '0' && id && react('6', id));
  listen(events.getDeleteAnswer(), ({ code, id }) => code === '0' && id && react('7', id));
}
