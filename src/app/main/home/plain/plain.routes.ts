/*
 * Turns a table of addresses into routes that share one placeholder page, each with its own title.
 * The table maps a path pattern to a translation key, and the route hands that key to `PlainPage`
 * as route data, so a new area needs just one more entry. Several addresses may share a key, but
 * each address can stand in the table once. Parts with a colon, such as `:uid`, match any single
 * segment.
 */
import type { Routes } from '@angular/router';
import { PlainPage } from '../../../components/common/plain/plain.page';

/** Addresses of areas that the client doesn't have yet, with the translation key of their titles. */
const titles: Record<string, string> = {
  // Writing
  addCommunity: 'community.text.specialColumn',
  addWeitie: 'community.text.microPost',
  'community/submit-weitie-v2': 'community.text.microPost',
  'community/submit-weitie-v3': 'community.text.microPost',
  'community/submit-haowen': 'community.text.specialColumn',
  'community/submit-haowen-v3': 'community.text.specialColumn',
  'creator-haowen': 'community.text.specialColumn',
  'tabs/ucenter/my-draft': 'ucenter.my-draft.title',

  // User centre
  'tabs/ucenter/user-home/:uid': 'plain.title.userHome',
  'user-center': 'plain.title.userHome',
  'community-home': 'plain.title.userHome',
  'tabs/ucenter/institution-home': 'plain.title.institutionHome',
  'tabs/ucenter/trade-home/:uid': 'plain.title.tradeHome',
  'tabs/ucenter/edit-userinfo': 'plain.title.editUserinfo',
  'tabs/ucenter/my-ban-list': 'ucenter.label.blackList',
  'tabs/ucenter/feedback': 'ucenter.label.feedback',
  'ucenter/message': 'plain.title.message',
  'community-setting': 'ucenter.title.communitySetting',
  'tabs/cms/version': 'common.pageTitle.versionDetail',
  'tabs/cms/detail-by-code/:code': 'common.pageTitle.detail',
  'tabs/cms/activity-center/detail/:id': 'common.pageTitle.detail',

  // Groups and chat
  'group-detail-new': 'plain.title.group',
  'payment/pay-to-join-group/:id': 'common.pageTitle.joinCircle',
  'group-audit': 'plain.title.groupAudit',
  chat: 'plain.title.chat',
  'chat/contacts': 'plain.title.contacts',
  'chat/chat-room': 'plain.title.chat',

  // Live rooms, news and market
  'education/live/live-room/:rid': 'home.text.live',
  'education/live/detail/:id': 'home.text.live',
  'tabs/education/live/detail/:id': 'home.text.live',
  'live-stream': 'home.text.live',
  'tabs/news/detail/:id': 'common.pageTitle.detail',
  'info-news-detail/:id': 'common.pageTitle.detail',
  'community/flash-new': 'home.text.flash-news',
  'community/flash-new-detail': 'home.text.flash-news',
  'recommend-trading-detail': 'plain.title.strategy',
  'activity/trade-match-code/:code': 'plain.title.contest',
  'activity/trade-match/rank/:code': 'plain.title.contest',
  'activity/trade-match/orders/:code': 'plain.title.contest',

  // Courses and questions
  'tabs/education/course-home/:id': 'plain.title.course',
  'tabs/education/course-list': 'plain.title.course',
  'tabs/education/history-video': 'plain.title.course',
  'daily-report': 'news.title.daily-report',
  'qa/ask': 'qa.label.ask',
  'qa/question-details/:id': 'common.pageTitle.questionDetail',
  'qa/question-details-my/:id': 'common.pageTitle.questionDetail',

  // Creators and rewards
  'authen/real-name': 'creator.realNameAuth',
  'authen/user-qualification': 'creator.qualifyAuth',
  'authen/creator-auth': 'creator.creatorAuth',
  achievement: 'plain.title.achievement',
  userlevel: 'plain.title.userlevel',
  birthday: 'plain.title.birthday',
  'ucenter/wallet/recharge': 'wallet.text.recharge',
  'shop/index': 'shop.title.shoppingMall',
};

/**
 * The entry for `user-center`, for example, becomes a route to `PlainPage` with the title
 * 'plain.title.userHome'. The router takes the first route that matches, so the wildcard must stay
 * last: further up it would catch the addresses after it. The short path `chat` doesn't swallow
 * `chat/contacts`, as a route without children has to match the whole rest of the address.
 * Anything unknown goes to the home tab; the leading slash makes that target absolute, wherever
 * these routes are mounted.
 */
export const routes: Routes = [
  ...Object.entries(titles).map(([path, title]) => ({ path, component: PlainPage, data: { title } })),
  { path: '**', redirectTo: '/tabs/home' },
];
