import { inject } from '@angular/core';
import { listening } from '../../utils/listening';
import type { PagedList } from '../../utils/paged-list';
import { storage } from '../../utils/storage';
import { EventService } from '../event.service';
import { MembershipChanges } from '../groups/membership-changes';
import { isInGroup, isPost, type Post, type PostEntry } from './post.service';

type IsMeant = (post: Pick<Post, 'id' | 'uid'>) => boolean;

/** Says which posts the reader has just deleted, or doesn't want to see any more. */
export function whenUnwanted(react: (isMeant: IsMeant) => void): void {
  const events = inject(EventService);
  const listen = listening();
  listen(events.getUninterested(), ({ code, aid }) => code === '0' && react(({ id }) => id === aid));
  listen(events.getDeleteArticle(), ({ code, aid }) => code === '0' && react(({ id }) => id === aid));
  listen(events.getBanuser(), (event) => event.code === '0' && react(({ uid }) => uid === event.uid));
}

/** Takes out of a list what its reader doesn't want to see, or may no longer, for as long as its page lives. */
export function followPosts<Entry extends PostEntry>(list: PagedList<Entry>): void {
  const remove = (isMeant: (post: Post) => boolean) => list.remove((entry) => isPost(entry) && isMeant(entry));
  whenUnwanted(remove);
  listening()(inject(MembershipChanges), ({ id, isMember, isClosed }) => {
    if (isMember || !isClosed) return;
    const own = storage.read('userinfo')?.uid;
    remove((post) => isInGroup(post, id) && post.group_preview !== '1' && post.uid !== own);
  });
}
