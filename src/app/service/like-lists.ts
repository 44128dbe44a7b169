import type { LikeListEntry } from '../utils/records';
import { storage, type StorageKey } from '../utils/storage';
import type { LikeType } from './event-payloads';

type LikeListKey = Extract<StorageKey, `${LikeType}_like_list`>;

const keys: Partial<Record<LikeType, LikeListKey>> = {
  community_article: 'community_article_like_list',
  community_reply: 'community_reply_like_list',
  course_chapter_comment: 'course_chapter_comment_like_list',
  news_article: 'news_article_like_list',
  news_article_comment: 'news_article_comment_like_list',
  news_specialtopic: 'news_specialtopic_like_list',
  edu_course: 'edu_course_like_list',
  edu_broadcast: 'edu_broadcast_like_list',
  qa_answer: 'qa_answer_like_list',
  qa_answer_comment: 'qa_answer_comment_like_list',
  community_group_rate_comment: 'community_group_rate_comment_like_list',
};

/** What the phone remembers of its likes: lists ask here, not the server. Kinds without a list are never remembered. */
export abstract class LikeLists {
  /** Ids by the list they were read from: a feed asks for every post, of lists with thousands of entries. */
  private readonly ids = new WeakMap<readonly LikeListEntry[], Set<string>>();

  isLike(type: LikeType, id: string): boolean {
    const list = this.getLikeListByType(type);
    const ids = this.ids.get(list) ?? new Set(list.map((entry) => entry.id));
    this.ids.set(list, ids);
    return ids.has(id);
  }

  getLikeListByType(type: LikeType): readonly LikeListEntry[] {
    const key = keys[type];
    return key ? storage.read(key) : [];
  }

  setLike(type: LikeType, id: string): void {
    const key = keys[type];
    if (key && !this.isLike(type, id)) storage.write(key, [...storage.read(key), { id }]);
  }

  removeLike(type: LikeType, id: string): void {
    const key = keys[type];
    if (key && this.isLike(type, id))
      storage.write(
        key,
        storage.read(key).filter((entry) => entry.id !== id),
      );
  }
}
