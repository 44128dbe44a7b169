import type { CommunityMessageType } from '../../../contract/common/message.ts';

/** Which notices a list holds: "" the message centre, which has a text for them, "1" mentions, "2" comments, "3" circles. */
export const kindsIn: Record<'' | '1' | '2' | '3', readonly CommunityMessageType[]> = {
  '': [
    'send_article_at_me',
    'reply_my_article',
    'reply_my_reply',
    'reward_me',
    'reward_select_my_reply',
    'attention_me',
    'payment_back',
    'group_join_apply_add',
    'group_join_apply_agree',
    'group_join_apply_reject',
    'group_article_notice',
    'administrator_ban_me',
    '8',
  ],
  '1': ['send_article_at_me', 'reply_at_me', 'qa_comment_at'],
  '2': ['reply_my_article', 'reply_my_reply', 'reward_select_my_reply', 'group_rate_comment'],
  '3': [
    'group_join_create',
    'group_join_apply_add',
    'group_join_apply_agree',
    'group_join_apply_reject',
    'group_article_notice',
    'administrator_ban_me',
    'withdrawal_success',
    '8',
  ],
};
