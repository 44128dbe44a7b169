import { inject } from '@angular/core';
import { listening } from '../../utils/listening';
import type { PagedList } from '../../utils/paged-list';
import { storage } from '../../utils/storage';
import { EventService } from '../event.service';
import { MembershipChanges } from '../groups/membership-changes';
import { isInGroup, isPost, type Post, type PostEntry } from './post.service';

/** Takes out of a list what its reader doesn't want to see, or may no longer, for as long as its page lives. */
export function followPosts<Entry extends PostEntry>(list: PagedList<Entry>): void {
  const events = inject(EventService);
  const listen = listening();
  const remove = (isMeant: (post: Post) => boolean) => list.remove((entry) => isPost(entry) && isMeant(entry));

  listen(events.getUninterested(), ({ code, aid }) => code === '0' && remove(({ id }) => id === aid));
  listen(events.getDeleteArticle(), ({ code, aid }) => code === '0' && remove(({ id }) => id === aid));
  listen(events.getBanuser(), (event) => event.code === '0' && remove(({ uid }) => uid === event.uid));
  listen(inject(MembershipChanges), ({ id, isMember, isClosed }) => {
    if (isMember || !isClosed) return;
    const own = storage.read('userinfo')?.uid;
    remove((post) => isInGroup(post, id) && post.group_preview !== '1' && post.uid !== own);
  });
}
