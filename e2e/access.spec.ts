import type { Page } from '@playwright/test';
import axeCore from 'axe-core';
import { expect, test } from './journey.ts';

interface Screen {
  /** ":post" stands for one with comments and pictures, ":question" for one with answers. */
  address: string;
  /** Buttons on the way to a menu or a dialog of the page. */
  taps?: string[];
  /** Something that shows when all is there. */
  shows: string;
}

/** One row for each kind of screen that people open daily. */
const screens: Screen[] = [
  { address: 'tabs/home', shows: 'app-community-item' },
  { address: 'tabs/home', taps: ['打开菜单'], shows: 'ion-menu .cell' },
  { address: 'community/detail/:post', shows: 'app-comment-item' },
  { address: 'community/detail/:post', taps: ['更多'], shows: 'ion-popover button' },
  { address: 'community/detail/:post', taps: ['打赏'], shows: 'app-reward .amount' },
  { address: 'preview-detail?aid=:post', shows: 'app-preview-detail footer' },
  { address: 'topic-detail?topic=黄金', shows: 'app-community-item' },
  { address: 'search', shows: 'text=热门搜索' },
  { address: 'group-home?cardType=recommend', shows: 'app-circle-card' },
  { address: 'group-detail-new?id=21', shows: 'app-group-detail-new app-community-item' },
  { address: 'payment/pay-to-join-group/21', shows: '.prices' },
  { address: 'group-setting/1?joined=1', shows: 'app-group-setting .switch' },
  { address: 'member-management?groupId=1', shows: 'app-circle-member-row' },
  { address: 'group-create-index', shows: 'app-consent' },
  { address: 'ucenter/message?needback=1', shows: 'app-system-notice' },
  { address: 'tabs/ucenter/message-my/2', shows: 'app-my-message' },
  { address: 'chat', shows: 'app-conversation-row' },
  { address: 'chat', taps: ['黄金日内交流圈'], shows: 'app-message-row .voice' },
  { address: 'chat/contacts', shows: 'section .cell' },
  { address: 'chat/contacts/new', shows: '.answers' },
  { address: 'community/submit-weitie-v2', taps: ['知道了', '圈子'], shows: 'app-select-group-list .cell' },
  { address: 'tabs/ucenter/my-draft', shows: '.draft' },
  { address: 'community/flash-new', shows: 'app-flash-row' },
  { address: 'tabs/ucenter/trade-home/1003', shows: 'app-trade-statistics canvas' },
  { address: 'tabs/ucenter/trade/subscribe?uid=1003', shows: 'app-rules-item' },
  { address: 'tabs/ucenter/trade/subscribe-orders', shows: 'app-follow-order' },
  { address: 'tabs/ucenter/trade/trade-account/bind', shows: 'app-risk-consent' },
  { address: 'tabs/news/detail/1', shows: 'app-comments' },
  { address: 'special-topic-detail?id=5', shows: '[app-topic-row]' },
  { address: 'central-bank-data', shows: 'td' },
  { address: 'tabs/cms/detail-by-code/PAYMENT_RULES', shows: 'article' },
  { address: 'live-stream', shows: 'app-live-item' },
  { address: 'tabs/education', shows: 'app-course-card' },
  { address: 'tabs/education/course-home/9', shows: 'app-course-home .who' },
  { address: 'tabs/education/course-study-home/9', shows: 'app-chapter-row' },
  { address: 'daily-report', shows: 'app-report-row' },
  { address: 'creator/create-classroom', shows: 'app-lesson-card' },
  { address: 'education/live/live-room/7001', shows: 'app-live-chat-row' },
  { address: 'education/live/live-room/7001', taps: ['申请连麦'], shows: 'app-live-support-modal .btn' },
  { address: 'tabs/education/live/detail/1', shows: 'app-live-teacher .order' },
  { address: 'education/live/live-room/7001', shows: 'app-live-chat-row .bubble' },
  { address: 'education/live/live-room/7001', taps: ['赠送礼物'], shows: 'app-gift-modal .give' },
  { address: 'education/live/live-room/7001', taps: ['贡献榜'], shows: 'app-ranking-modal .rank-row' },
  { address: 'creator', shows: 'app-creator-center .doors' },
  { address: 'creator/content', shows: 'app-content-row' },
  { address: 'creator/analystic', shows: 'app-days-table td' },
  { address: 'creator/analystic', taps: ['近 7 天'], shows: 'app-analystic-range-select .cell' },
  { address: 'creator/profit-analystic', shows: 'app-days-table td' },
  { address: 'qa/index', shows: 'app-qa-list-item' },
  { address: 'qa/question-details/:question', shows: 'app-answer-row' },
  { address: 'qa/ask', shows: 'app-ask .toolrow' },
  { address: 'qa/user-detail/1003', shows: 'app-rating-card' },
  { address: 'tabs/ranking', shows: '.rank-row' },
  { address: 'activity/trade-match-code/trade_final_1', shows: 'app-contest-ranking app-rank-row' },
  { address: 'tabs/cms/activity-center/detail/2', shows: 'app-activity-center-detail app-community-item' },
  { address: 'tabs/ucenter', shows: '.week' },
  { address: 'ucenter/wallet', shows: 'app-coin-move' },
  { address: 'ucenter/wallet/withdraw', shows: '.clauses' },
  { address: 'ucenter/wallet/recharge', shows: 'app-wallet-recharge .btn:enabled' },
  { address: 'shop/index', shows: 'app-shop-index .twin' },
  { address: 'shop/product-details/5', shows: 'app-exchange-bar' },
  { address: 'tabs/ucenter/my-order', shows: 'app-order-row' },
  { address: 'task', taps: ['收下'], shows: 'app-task-row' },
  { address: 'tabs/ucenter/user-home/1003', shows: 'app-user-home app-community-item' },
  { address: 'tabs/ucenter/fans-list/1003', shows: 'app-user-row' },
  { address: 'tabs/ucenter/institutional', shows: 'app-institutional b' },
  { address: 'tabs/ucenter/institution-home?iid=1&uid=1004', shows: 'app-institution-home app-community-item' },
  { address: 'authen/index', shows: 'app-authen-index .state-of' },
  { address: 'authen/index', taps: ['了解详情'], shows: 'app-creator-rules li' },
  { address: 'authen/real-name', shows: 'app-real-name .state-of, app-card-side' },
  { address: 'authen/real-name/confirm-info?name=a&nationality=b&id_number=c', shows: 'app-confirm-info .steps' },
  { address: 'authen/user-qualification', shows: 'app-user-qualification .cell' },
  { address: 'authen/user-qualification/upload', shows: 'app-upload-qualification-files .shots' },
  { address: 'authen/creator-auth', shows: 'app-creator-auth .state-of' },
  { address: 'authen/equity-center', shows: 'app-equity-center .hasOpen' },
  { address: 'creator/more', shows: 'app-more .doors' },
  { address: 'tabs/ucenter/settings', shows: '.switch' },
  { address: 'tabs/ucenter/settings', taps: ['语言'], shows: 'app-language-list' },
  { address: 'tabs/ucenter/edit-userinfo', taps: ['头像框'], shows: 'app-edit-avatar-frame [role=radio]' },
  { address: 'tabs/ucenter/register', shows: 'app-register input' },
  { address: 'share-samples', taps: ['圈子卡片'], shows: 'app-share-stage .ways:not([inert])' },
];

/** What hinders people who can't see or point well, by day and by night; "" when nothing does. */
async function hindrances(page: Page): Promise<string> {
  const found = await page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof axeCore };
    const rest = () => {
      for (const motion of document.getAnimations()) if (motion instanceof CSSTransition) motion.finish();
    };
    rest();
    const byDay = await axe.run({ resultTypes: ['violations'] });
    document.body.classList.toggle('dark');
    rest();
    const byNight = await axe.run({ resultTypes: ['violations'], runOnly: ['color-contrast'] });
    document.body.classList.toggle('dark');
    return [...byDay.violations, ...byNight.violations]
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) => nodes.map(({ html, any }) => `${id}: ${html.slice(0, 200)} ${any[0]?.message}`));
  });
  return [...new Set(found)].join('\n');
}

/** As many journeys as run side by side. */
const parts = 4;
const inPart = (part: number) => screens.filter((_, place) => place % parts === part);

for (let part = 0; part < parts; part++) {
  test(`nothing on the daily screens shuts out people who can’t see or point well (${part + 1} of ${parts})`, async ({
    page,
    server,
    open,
  }) => {
    const commented = `SELECT id FROM posts WHERE type = '1' AND images <> '[]' AND replies > 1 AND uid <> 1001
    AND price = 0 AND id NOT IN (SELECT post_id FROM post_groups) ORDER BY id DESC`;
    const post = String(server.world.db.count(commented));
    const question = String(server.world.db.count(`SELECT MIN(question_id) FROM answers WHERE content LIKE '%<img%'`));
    await open('', { as: 'demo1' });
    await page.evaluate(axeCore.source);
    for (const { address, taps = [], shows } of inPart(part)) {
      await page.goto(`/#/${address.replace(':post', post).replace(':question', question)}`);
      for (const name of taps) await page.getByRole('button', { name }).locator('visible=true').first().tap();
      await page.locator(shows).locator('visible=true').first().waitFor();
      expect.soft(await hindrances(page), [address, ...taps].join(' → ')).toBe('');
      if (!taps.length) continue;
      await page.keyboard.press('Escape');
      // While a dialog closes, the browser's ways only see to that.
      await expect(page.locator('ion-modal, ion-popover')).toHaveCount(0);
    }
  });
}
