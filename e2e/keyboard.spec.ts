import type { Locator } from '@playwright/test';
import { demoPassword } from '../server/seed/people.ts';
import { expect, test } from './journey.ts';

/** Nobody presses the same key more often. */
const most = 60;

async function reach(aim: Locator, key: 'Tab' | 'Shift+Tab' = 'Tab'): Promise<void> {
  await aim.waitFor();
  const isThere = () => aim.evaluate((element) => element === document.activeElement);
  for (let times = 0; times < most && !(await isThere()); times++) await aim.page().keyboard.press(key);
  await expect(aim).toBeFocused();
}

async function press(aim: Locator, key: 'Tab' | 'Shift+Tab' = 'Tab'): Promise<void> {
  await reach(aim, key);
  await aim.press('Enter');
}

test('who has no more than keys reads a post, comments on it and stands at the same post again', async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  // What isn't needed for the first screen comes after it.
  await expect(page).toHaveTitle('首页 · Vantorelle');
  const post = page.getByRole('article').nth(1).getByRole('link').first();
  await press(post);
  const detail = page.locator('app-community-detail');
  await expect(detail.getByRole('heading', { name: '详情', level: 1 })).toBeFocused();
  await expect(page).toHaveTitle('详情 · Vantorelle');

  await reach(detail.getByRole('textbox'));
  await page.keyboard.type('只用键盘写的');
  await press(detail.getByRole('button', { name: '发送' }));
  await expect(detail.getByRole('button', { name: '只用键盘写的' })).toBeVisible();
  await press(detail.getByRole('button', { name: '返回' }), 'Shift+Tab');
  await expect(post).toBeFocused();

  const more = page.getByRole('article').nth(1).getByRole('button', { name: '更多' });
  await press(more, 'Shift+Tab');
  await expect(page.locator('ion-popover')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(more).toBeFocused();
  await expect(page).toHaveTitle('首页 · Vantorelle');

  // Where there is no sheet to share with, its address is copied.
  const share = page.getByRole('article').nth(1).getByRole('button', { name: '分享' });
  await press(share);
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(share).toBeFocused();
});

test('who has no more than keys gives a rose in a live room and pays for a circle', async ({ page, open }) => {
  await open('education/live/live-room/7001', { as: 'demo1' });
  await reach(page.locator('app-room-bar').getByRole('textbox'));
  // Whoever writes sees no other buttons.
  await page.keyboard.press('Tab');
  await press(page.getByRole('button', { name: '赠送礼物' }));
  await press(page.getByRole('radio', { name: /玫瑰/ }));
  await press(page.getByRole('button', { name: '赠送', exact: true }));
  await expect(page.locator('app-gift-modal')).toHaveCount(0);

  await page.goto('/#/payment/pay-to-join-group/21');
  await press(page.getByRole('checkbox'));
  const pay = page.getByRole('button', { name: /^支付/ });
  const confirm = async (password: string) => {
    await press(pay);
    await expect(page.getByRole('alertdialog')).toBeFocused();
    await reach(page.getByPlaceholder('登录密码'));
    await page.keyboard.type(password);
    await page.keyboard.press('Enter');
  };
  await confirm('wrong');
  await page.getByText('密码不正确').waitFor();
  await expect(pay).toBeFocused();
  await confirm(demoPassword);
  await expect(page).not.toHaveURL(/payment/);
});
