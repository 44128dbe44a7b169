import { inject, type WritableSignal } from '@angular/core';
import { listening } from '../../utils/listening';
import { EventService } from '../event.service';
import { changed, isPost, type Post, type PostEntry } from './post.service';

/** Applies the six post events to a list, or to the one post of a page, for as long as its page lives. */
export function followPosts<Entry extends PostEntry>(items: WritableSignal<readonly Entry[]>): void {
  const events = inject(EventService);
  const listen = listening();
  const posts = () => items().filter((entry): entry is Entry & Post => isPost(entry));
  const remove = (isMeant: (post: Post) => boolean) => {
    if (posts().some(isMeant)) items.update((entries) => entries.filter((entry) => !isPost(entry) || !isMeant(entry)));
  };

  listen(events.getAttention(), ({ code, method, uid }) => {
    if (code !== '0') return;
    for (const post of posts().filter((one) => one.uid === uid)) {
      set(post, 'attention_author', method === 'attention' ? '1' : '0');
    }
  });
  listen(events.getCollect(), ({ code, module, method, aid }) => {
    const post = code === '0' && module === 'community' ? posts().find((one) => one.id === aid) : undefined;
    if (post) set(post, 'collect_article', method === 'collect' ? '1' : '0');
  });
  listen(events.getLike(), ({ code, type, method, target_id }) => {
    const isMeant = code === '0' && type === 'community_article';
    const post = isMeant ? posts().find((one) => one.id === target_id) : undefined;
    if (post) like(post, method === 'like');
  });
  listen(events.getUninterested(), ({ code, aid }) => code === '0' && remove((post) => post.id === aid));
  listen(events.getDeleteArticle(), ({ code, aid }) => code === '0' && remove((post) => post.id === aid));
  listen(events.getBanuser(), ({ code, uid }) => code === '0' && remove((post) => post.uid === uid));
}

function set<Field extends 'attention_author' | 'collect_article'>(post: Post, field: Field, value: Post[Field]): void {
  if (post[field] === value) return;
  post[field] = value;
  changed(post);
}

/** Two lists that show the same record hear of the same like: it counts once. */
export function like(post: Post, isLiked: boolean): void {
  if (post.isLiked === isLiked) return;
  post.isLiked = isLiked;
  const count = Number(post.like);
  const step = isLiked ? 1 : -1;
  post.like = String(Number.isNaN(count) ? Math.max(0, step) : Math.max(0, count + step));
  changed(post);
}
