import { inject, signal, type WritableSignal } from '@angular/core';
import type { CommunityMessage } from '../../../../../contract/common/message';
import type { SentComment } from '../../../../../contract/community/reply';
import type { Person } from '../../../../../contract/members/person';
import { followPeople } from '../../../components/people/people';
import { CommunityService } from '../../../service/community.service';
import { HttpService } from '../../../service/http.service';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { plainText } from '../../../utils/plain-text';
import { kinds, type NoticeKind } from '../kinds';

/** "1" mentions, "2" comments, "3" news of circles. */
export type PageType = '1' | '2' | '3';
/** Comments that one has received, or sent. */
export type Direction = 1 | 2;
export const directions: Record<Direction, string> = { 1: 'ucenter.text.receive', 2: 'news.text.send' };

type Always = keyof Person | 'id' | 'read' | 'addtime' | 'reply_id' | 'content' | 'group_id';
type Notice = Partial<Omit<CommunityMessage, 'type'>> & Pick<CommunityMessage, Always> & { type: NoticeKind };

/** A notice as the lists show it. One's own comments are told in the same way. */
export type MyMessage = Notice & {
  /** Its words, and what they are about: typed texts, decoded. */
  words: string;
  about: string;
  isLiked: WritableSignal<boolean>;
};

const noticeOf = ({ comment_type, target_id, target_pic, target_text, ...comment }: SentComment): Notice => ({
  ...comment,
  type: comment_type,
  article_id: target_id,
  answer_id: target_id,
  article_image: target_pic,
  article_content: target_text,
});

/** One of the three lists of one's own, or the comments that one has sent. */
export function myMessages(type: () => PageType, direction: () => Direction): PagedList<MyMessage> {
  const http = inject(HttpService);
  const community = inject(CommunityService);
  const show = (notice: Notice): MyMessage => {
    const like = kinds[notice.type]?.like;
    return {
      ...notice,
      words: plainText(notice.description || notice.content),
      about: plainText(notice.article_content || notice.group_rate_content || ''),
      isLiked: signal(!!like && community.isLike(like, notice.reply_id)),
    };
  };
  const list = new PagedList<MyMessage>({
    idOf: ({ id }) => id,
    load: (page) => {
      const params = { type: type(), page, pageSize: 20 };
      return direction() === 1
        ? http.post('?route=common/message/community_type_message', params).pipe(only((notices) => notices.map(show)))
        : http
            .post('?route=community/reply/get_my_reply_comment', params)
            .pipe(only((comments) => comments.map((comment) => show(noticeOf(comment)))));
    },
  });
  followPeople(list);
  return list;
}
