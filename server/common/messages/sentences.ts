import {
  type CircleEvent,
  type CommunityMessageType,
  circleEvents,
  type MemberMeasure,
  memberMeasures,
} from '../../../contract/common/message.ts';
import type { Call } from '../../base/call.ts';
import { type Message, textIn } from '../../base/refusal.ts';

const events: Record<CircleEvent, Message> = {
  [circleEvents.information_changed]: ['更新了圈子资料', '更新了圈子資料', 'has updated its details'],
  [circleEvents.made_administrator]: ['请你担任管理员', '請你擔任管理員', 'has made you an admin'],
  [circleEvents.no_longer_administrator]: [
    '取消了你的管理员身份',
    '取消了你的管理員身分',
    'has removed you as an admin',
  ],
  [circleEvents.unmuted]: ['解除了你的禁言', '解除了你的禁言', 'lets you write again'],
  [circleEvents.member_paid]: ['有新成员付费加入', '有新成員付費加入', 'has a new paying member'],
  [circleEvents.member_refunded]: [
    '有成员退出，金币已退还',
    '有成員退出，金幣已退還',
    'has lost a member, who was refunded',
  ],
  [circleEvents.removed_and_refunded]: [
    '将你移出，金币已退还',
    '將你移出，金幣已退還',
    'has removed you and refunded your coins',
  ],
  [circleEvents.renewed]: ['已自动续费，有效期至 ', '已自動續費，有效期至 ', ': your membership was renewed until '],
  [circleEvents.ends_soon]: ['的会员即将到期：', '的會員即將到期：', ': your membership ends on '],
  [circleEvents.renewal_failed]: [
    '续费失败，金币不足，会员已结束',
    '續費失敗，金幣不足，會員已結束',
    ": your membership has ended, there weren't enough coins",
  ],
  [circleEvents.ended]: ['的会员已到期', '的會員已到期', ': your membership has ended'],
  [circleEvents.dissolved]: ['已解散', '已解散', 'was closed'],
  [circleEvents.dissolved_and_refunded]: [
    '已解散，金币已退还',
    '已解散，金幣已退還',
    'was closed, and your coins were refunded',
  ],
  [circleEvents.post_pinned]: ['置顶了你的帖子', '置頂了你的貼文', 'has pinned your post'],
  [circleEvents.post_made_essence]: [
    '将你的帖子设为精华',
    '將你的貼文設為精華',
    'has marked your post as one of its best',
  ],
  [circleEvents.post_made_notice]: ['将你的帖子设为公告', '將你的貼文設為公告', 'has made your post an announcement'],
  [circleEvents.post_made_preview]: ['将你的帖子开放预览', '將你的貼文開放預覽', 'now shows your post to everyone'],
  [circleEvents.payer_removed]: [
    '管理员移出了一位付费成员',
    '管理員移出了一位付費成員',
    'has lost a paying member, removed by an admin',
  ],
  [circleEvents.full]: ['已满员，有申请在等待', '已滿員，有申請在等待', 'is full, and someone is waiting to join'],
};

const mutedFor = (...[simplified, traditional, english]: Message): Message => [
  `将你禁言 ${simplified}`,
  `將你禁言 ${traditional}`,
  `has muted you for ${english}`,
];

const measures: Record<MemberMeasure, Message> = {
  [memberMeasures.removed]: ['将你移出', '將你移出', 'has removed you'],
  [memberMeasures.muted_half_an_hour]: mutedFor('半小时', '半小時', 'half an hour'),
  [memberMeasures.muted_1_hour]: mutedFor('1 小时', '1 小時', 'an hour'),
  [memberMeasures.muted_3_hours]: mutedFor('3 小时', '3 小時', '3 hours'),
  [memberMeasures.muted_6_hours]: mutedFor('6 小时', '6 小時', '6 hours'),
  [memberMeasures.muted_12_hours]: mutedFor('12 小时', '12 小時', '12 hours'),
  [memberMeasures.muted_1_day]: mutedFor('1 天', '1 天', 'a day'),
  [memberMeasures.muted_3_days]: mutedFor('3 天', '3 天', '3 days'),
  [memberMeasures.muted_5_days]: mutedFor('5 天', '5 天', '5 days'),
  [memberMeasures.muted_1_week]: mutedFor('1 周', '1 週', 'a week'),
  [memberMeasures.muted_2_weeks]: mutedFor('2 周', '2 週', '2 weeks'),
  [memberMeasures.muted_3_weeks]: mutedFor('3 周', '3 週', '3 weeks'),
  [memberMeasures.muted_1_month]: mutedFor('1 个月', '1 個月', 'a month'),
};

const locales: Record<Call['language'], string> = { zh_CN: 'zh-CN', zh_TW: 'zh-TW', en_US: 'en-GB' };

const created: Message = [
  '已通过审核，可以邀请成员了',
  '已通過審核，可以邀請成員了',
  'was approved. You can invite members now.',
];

/** What follows a circle's name where the client has no words for the notice. */
export function sentenceOf(
  { language, timeZone }: Pick<Call, 'language' | 'timeZone'>,
  notice: { type: CommunityMessageType; audit_type: string; end_at: number | null },
): string {
  if (notice.type === 'group_join_create') return textIn(language, created);
  if (notice.type === 'administrator_ban_me') return textIn(language, measures[notice.audit_type as MemberMeasure]);
  if (notice.type !== '8') return '';
  const sentence = textIn(language, events[notice.audit_type as CircleEvent]);
  if (notice.end_at === null) return sentence;
  const date = new Intl.DateTimeFormat(locales[language], { timeZone, dateStyle: 'medium' });
  return sentence + date.format(notice.end_at * 1000);
}
