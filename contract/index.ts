/*
 * Merges the route tables of the imported modules into one object and derives from it the types by
 * which a route picks its body, data and extras. An entry built by `operation` holds just its
 * `body` schema at run time; `data` and `extras` live in the types alone, so reading them from
 * `contract` gives undefined. Routes must be unique across the tables: where two share a key, the
 * later spread replaces the earlier one, in value and in type, and the compiler doesn't complain.
 * `z` is imported as a type, so this import leaves nothing behind at run time.
 */
import type { z } from 'zod';
import { ruleSet } from './achievement/rule_set.ts';
import { scoreGoods } from './achievement/score_goods.ts';
import { userGoods } from './achievement/user_goods.ts';
import { userPrize } from './achievement/user_prize.ts';
import { userRuleSet } from './achievement/user_rule_set.ts';
import { userTitle } from './achievement/user_title.ts';
import { cmsArticle } from './cms/article.ts';
import { creatorCourse } from './cms/creator_course.ts';
import { investmentEncyclopedia } from './cms/investment_encyclopedia.ts';
import { newsFlash } from './cms/news_flash.ts';
import { planJoin } from './cms/plan_join.ts';
import { proposal } from './cms/proposal.ts';
import { recommendation } from './cms/recommendation.ts';
import { captcha } from './common/captcha.ts';
import { creatorHome } from './common/creator_home.ts';
import { general } from './common/general.ts';
import { message } from './common/message.ts';
import { faceVerify } from './common/upload.ts';
import { userAction } from './common/user_action.ts';
import { userShareAction } from './common/user_share_action.ts';
import { article } from './community/article.ts';
import { attention } from './community/attention.ts';
import { collect } from './community/collect.ts';
import { draft } from './community/draft.ts';
import { group } from './community/group.ts';
import { groupBansend } from './community/group_bansend.ts';
import { groupManage } from './community/group_manage.ts';
import { groupMember } from './community/group_member.ts';
import { groupRate } from './community/group_rate.ts';
import { reply } from './community/reply.ts';
import { topic } from './community/topic.ts';
import { video } from './community/video.ts';
import { broadcast } from './edu/broadcast.ts';
import { course } from './edu/course.ts';
import { courseChapterNotes } from './edu/course_chapter_notes.ts';
import { courseRate } from './edu/course_rate.ts';
import { institutionApply } from './institution/apply.ts';
import { institution } from './institution/institution.ts';
import { liveCourse } from './live/course.ts';
import { liveGift, liveReputation } from './live/gift.ts';
import { liveMessage } from './live/message.ts';
import { liveRoom } from './live/room.ts';
import { rtcApply } from './live/rtc_apply.ts';
import { address } from './members/address.ts';
import { ban } from './members/ban.ts';
import { bankCard } from './members/bank_card.ts';
import { closeAccount } from './members/close_account.ts';
import { contentCount } from './members/content_count.ts';
import { creatorAuth } from './members/creator_auth.ts';
import { deposit } from './members/deposit.ts';
import { fansCount } from './members/fans_count.ts';
import { feedbackInfo } from './members/feedback_info.ts';
import { identityCard } from './members/identity_card.ts';
import { invitationCode } from './members/invitation_code.ts';
import { login } from './members/login.ts';
import { members } from './members/members.ts';
import { myOrder } from './members/my_order.ts';
import { myPublish } from './members/my_publish.ts';
import { profitCount } from './members/profit_count.ts';
import { signIn } from './members/sign_in.ts';
import { userinfo } from './members/userinfo.ts';
import { withdraw } from './members/withdraw.ts';
import { analyst } from './news/analyst.ts';
import { newsArticle } from './news/article.ts';
import { centralbank } from './news/centralbank.ts';
import { economicCalendar } from './news/economic_calendar.ts';
import { specialtopic } from './news/specialtopic.ts';
import { tradingcentral } from './news/tradingcentral.ts';
import { answer } from './qa/answer.ts';
import { answerRate } from './qa/answer_rate.ts';
import { question } from './qa/question.ts';
import { setConfig } from './qa/set_config.ts';
import { visit } from './qa/visit.ts';
import { version } from './sys/version.ts';
import { tradeAccount } from './trade/account.ts';
import { accountAnalysis } from './trade/account_analysis.ts';
import { companyRecommond } from './trade/company_recommond.ts';
import { followCategory } from './trade/follow_category.ts';
import { followOrder } from './trade/follow_order.ts';
import { statistics } from './trade/statistics.ts';
import { chats } from './wchat/chats.ts';
import { circleChat } from './wchat/circle-chat.ts';
import { emoticons } from './wchat/emoticons.ts';
import { friend } from './wchat/friend.ts';
import { wgroup } from './wchat/wgroup.ts';
import { wmsg } from './wchat/wmsg.ts';

/** Every operation that client and server agree on, by route. */
export const contract = {
  ...ruleSet,
  ...scoreGoods,
  ...userGoods,
  ...userPrize,
  ...userRuleSet,
  ...userTitle,
  ...cmsArticle,
  ...creatorCourse,
  ...investmentEncyclopedia,
  ...newsFlash,
  ...planJoin,
  ...proposal,
  ...recommendation,
  ...captcha,
  ...creatorHome,
  ...general,
  ...message,
  ...faceVerify,
  ...userAction,
  ...userShareAction,
  ...article,
  ...attention,
  ...collect,
  ...draft,
  ...group,
  ...groupBansend,
  ...groupManage,
  ...groupMember,
  ...groupRate,
  ...reply,
  ...topic,
  ...video,
  ...broadcast,
  ...course,
  ...courseChapterNotes,
  ...courseRate,
  ...institutionApply,
  ...institution,
  ...liveCourse,
  ...liveGift,
  ...liveReputation,
  ...liveMessage,
  ...liveRoom,
  ...rtcApply,
  ...address,
  ...ban,
  ...bankCard,
  ...closeAccount,
  ...contentCount,
  ...creatorAuth,
  ...deposit,
  ...fansCount,
  ...feedbackInfo,
  ...identityCard,
  ...invitationCode,
  ...login,
  ...members,
  ...myOrder,
  ...myPublish,
  ...profitCount,
  ...signIn,
  ...userinfo,
  ...withdraw,
  ...analyst,
  ...newsArticle,
  ...centralbank,
  ...economicCalendar,
  ...specialtopic,
  ...tradingcentral,
  ...answer,
  ...answerRate,
  ...question,
  ...setConfig,
  ...visit,
  ...version,
  ...tradeAccount,
  ...accountAnalysis,
  ...companyRecommond,
  ...followCategory,
  ...followOrder,
  ...statistics,
  ...chats,
  ...emoticons,
  ...friend,
  ...wgroup,
  ...circleChat,
  ...wmsg,
};

/**
 * Taken from the value, so that each route keeps its own schema and answer type. Annotating
 * `contract` as a general record of operations would widen the routes to plain strings, and the
 * lookups below would lose their precision.
 */
export type Contract = typeof contract;
/**
 * A union of the literal route texts: a misspelt route fails to compile, and a new table's routes
 * count only once it is spread into `contract`.
 */
export type Route = keyof Contract;
/**
 * What a caller may send, before zod applies defaults and transforms; the parsed body has another
 * type. For 'edu/course_chapter_notes/insert', `chapter_id` may be "380" or 380 here and is the
 * number 380 once parsed, while `image_url` and `request_id` may be left out because they have
 * defaults. Limits such as the 5000 characters of `text` don't show in this type; only parsing
 * finds them.
 */
export type BodyOf<R extends Route> = z.input<Contract[R]['body']>;
/**
 * `data` is an optional member, so looking it up adds undefined, which NonNullable takes away
 * again. It takes away null too: 'edu/course/info' gives `Course`, but a route declared with
 * `operation<null>` gives never, and `ApiResponse` of that leaves null as the one possible `data`.
 */
export type DataOf<R extends Route> = NonNullable<Contract[R]['data']>;
/**
 * Works like `DataOf`: 'live/course/get' gives string[], its category names. Routes that name no
 * extras have undefined as their default, so they give never, and `extras` in an `ApiResponse` of
 * that can't hold a value.
 */
export type ExtrasOf<R extends Route> = NonNullable<Contract[R]['extras']>;
