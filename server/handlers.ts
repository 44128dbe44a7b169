import type { Route } from '../contract/index.ts';
import { ruleSetHandlers } from './achievement/rule_set.ts';
import { scoreGoodsHandlers } from './achievement/score_goods.ts';
import { userGoodsHandlers } from './achievement/user_goods.ts';
import { userPrizeHandlers } from './achievement/user_prize.ts';
import { userRuleSetHandlers } from './achievement/user_rule_set.ts';
import { userTitleHandlers } from './achievement/user_title.ts';
import type { Handler } from './base/call.ts';
import { cmsArticleHandlers } from './cms/article.ts';
import { creatorCourseHandlers } from './cms/creator_course.ts';
import { investmentEncyclopediaHandlers } from './cms/investment_encyclopedia.ts';
import { newsFlashHandlers } from './cms/news_flash.ts';
import { planJoinHandlers } from './cms/plan_join.ts';
import { proposalHandlers } from './cms/proposal.ts';
import { recommendationHandlers } from './cms/recommendation.ts';
import { captchaHandlers } from './common/captcha.ts';
import { creatorHomeHandlers } from './common/creator_home.ts';
import { generalHandlers } from './common/general.ts';
import { messageHandlers } from './common/message.ts';
import { faceVerifyHandlers } from './common/upload.ts';
import { userActionHandlers } from './common/user_action.ts';
import { userShareActionHandlers } from './common/user_share_action.ts';
import { articleHandlers } from './community/article.ts';
import { attentionHandlers } from './community/attention.ts';
import { collectHandlers } from './community/collect.ts';
import { draftHandlers } from './community/draft.ts';
import { groupHandlers } from './community/group.ts';
import { groupManageHandlers } from './community/group_manage.ts';
import { groupRateHandlers } from './community/group_rate.ts';
import { circleChatHandlers } from './community/groups/circle-chat.ts';
import { bansendHandlers, groupMemberHandlers } from './community/groups/manage/people.ts';
import { replyHandlers } from './community/reply.ts';
import { topicHandlers } from './community/topic.ts';
import { videoHandlers } from './community/video.ts';
import { broadcastHandlers } from './edu/broadcast.ts';
import { courseHandlers } from './edu/course.ts';
import { courseChapterNotesHandlers } from './edu/course_chapter_notes.ts';
import { courseRateHandlers } from './edu/course_rate.ts';
import { institutionApplyHandlers } from './institution/apply.ts';
import { institutionHandlers } from './institution/institution.ts';
import { liveCourseHandlers } from './live/course.ts';
import { liveGiftHandlers } from './live/gift.ts';
import { liveMessageHandlers } from './live/message.ts';
import { liveRoomHandlers } from './live/room.ts';
import { rtcApplyHandlers } from './live/rtc_apply.ts';
import { addressHandlers } from './members/address.ts';
import { banHandlers } from './members/ban.ts';
import { bankCardHandlers } from './members/bank-cards/bank_card.ts';
import { creatorAuthHandlers } from './members/certification/creator_auth.ts';
import { identityCardHandlers } from './members/certification/identity-card.ts';
import { contentCountHandlers } from './members/contents/content_count.ts';
import { fansCountHandlers } from './members/contents/fans_count.ts';
import { myPublishHandlers } from './members/contents/my_publish.ts';
import { profitCountHandlers } from './members/contents/profit_count.ts';
import { feedbackInfoHandlers } from './members/feedback_info.ts';
import { membersHandlers } from './members/members.ts';
import { invitationCodeHandlers } from './members/rewards/invitation_code.ts';
import { signInHandlers } from './members/rewards/sign_in.ts';
import { closeAccountHandlers } from './members/sign-in/close_account.ts';
import { loginHandlers } from './members/sign-in/login.ts';
import { userinfoHandlers } from './members/userinfo.ts';
import { depositHandlers } from './members/wallet/deposit.ts';
import { myOrderHandlers } from './members/wallet/my_order.ts';
import { withdrawHandlers } from './members/wallet/withdraw.ts';
import { analystHandlers } from './news/analyst.ts';
import { newsArticleHandlers } from './news/article.ts';
import { centralbankHandlers } from './news/centralbank.ts';
import { economicCalendarHandlers } from './news/economic_calendar.ts';
import { specialtopicHandlers } from './news/specialtopic.ts';
import { tradingcentralHandlers } from './news/tradingcentral.ts';
import { answerHandlers } from './qa/answer.ts';
import { answerRateHandlers } from './qa/answer_rate.ts';
import { questionHandlers } from './qa/question.ts';
import { setConfigHandlers } from './qa/set_config.ts';
import { visitHandlers } from './qa/visit.ts';
import { versionHandlers } from './sys/version.ts';
import { tradeAccountHandlers } from './trade/account.ts';
import { accountAnalysisHandlers } from './trade/account_analysis.ts';
import { followCategoryHandlers } from './trade/categories.ts';
import { companyRecommondHandlers } from './trade/company_recommond.ts';
import { followOrderHandlers } from './trade/follow_order.ts';
import { statisticsHandlers } from './trade/statistics.ts';
import { chatsHandlers } from './wchat/chats.ts';
import { emoticonsHandlers } from './wchat/emoticons.ts';
import { friendHandlers } from './wchat/friend.ts';
import { wgroupHandlers } from './wchat/wgroup.ts';
import { wmsgHandlers } from './wchat/wmsg.ts';

/** Who answers what. A route of the contract without a handler does not compile. */
export const handlers: { [R in Route]: Handler<R> } = {
  ...ruleSetHandlers,
  ...scoreGoodsHandlers,
  ...userGoodsHandlers,
  ...userPrizeHandlers,
  ...userRuleSetHandlers,
  ...userTitleHandlers,
  ...cmsArticleHandlers,
  ...creatorCourseHandlers,
  ...investmentEncyclopediaHandlers,
  ...newsFlashHandlers,
  ...planJoinHandlers,
  ...proposalHandlers,
  ...recommendationHandlers,
  ...captchaHandlers,
  ...creatorHomeHandlers,
  ...generalHandlers,
  ...messageHandlers,
  ...faceVerifyHandlers,
  ...userActionHandlers,
  ...userShareActionHandlers,
  ...articleHandlers,
  ...attentionHandlers,
  ...collectHandlers,
  ...draftHandlers,
  ...groupHandlers,
  ...groupManageHandlers,
  ...bansendHandlers,
  ...groupMemberHandlers,
  ...groupRateHandlers,
  ...replyHandlers,
  ...topicHandlers,
  ...videoHandlers,
  ...broadcastHandlers,
  ...courseHandlers,
  ...courseChapterNotesHandlers,
  ...courseRateHandlers,
  ...institutionApplyHandlers,
  ...institutionHandlers,
  ...liveCourseHandlers,
  ...liveGiftHandlers,
  ...liveMessageHandlers,
  ...liveRoomHandlers,
  ...rtcApplyHandlers,
  ...addressHandlers,
  ...banHandlers,
  ...bankCardHandlers,
  ...closeAccountHandlers,
  ...contentCountHandlers,
  ...creatorAuthHandlers,
  ...depositHandlers,
  ...fansCountHandlers,
  ...feedbackInfoHandlers,
  ...identityCardHandlers,
  ...invitationCodeHandlers,
  ...loginHandlers,
  ...membersHandlers,
  ...myOrderHandlers,
  ...myPublishHandlers,
  ...profitCountHandlers,
  ...signInHandlers,
  ...userinfoHandlers,
  ...withdrawHandlers,
  ...analystHandlers,
  ...newsArticleHandlers,
  ...centralbankHandlers,
  ...economicCalendarHandlers,
  ...specialtopicHandlers,
  ...tradingcentralHandlers,
  ...answerHandlers,
  ...answerRateHandlers,
  ...questionHandlers,
  ...setConfigHandlers,
  ...visitHandlers,
  ...versionHandlers,
  ...tradeAccountHandlers,
  ...accountAnalysisHandlers,
  ...companyRecommondHandlers,
  ...followCategoryHandlers,
  ...followOrderHandlers,
  ...statisticsHandlers,
  ...circleChatHandlers,
  ...chatsHandlers,
  ...emoticonsHandlers,
  ...friendHandlers,
  ...wgroupHandlers,
  ...wmsgHandlers,
};
