import { inject } from '@angular/core';
import { map } from 'rxjs';
import { HttpService } from '../../../service/http.service';
import { followPosts } from '../../../service/posts/follow-posts';
import { type Post, PostService } from '../../../service/posts/post.service';
import { PagedList } from '../../../utils/paged-list';

/** The posts of a topic, the latest or the best liked first. */
export function topicPosts(topic_title: string, sort: 'new' | 'hot'): PagedList<Post> {
  const http = inject(HttpService);
  const posts = inject(PostService);
  const list = new PagedList<Post>({
    idOf: ({ id }) => id,
    load: (page) =>
      http
        .post('?route=community/article/get_article', { page, pageSize: 30, sort, topic_title })
        .pipe(map((answer) => ({ ...answer, data: answer.data && posts.take(answer.data) }))),
  });
  followPosts(list.items);
  return list;
}
