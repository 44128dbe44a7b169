import { expect, test } from './journey.ts';

test('each tab answers its tap and a reload, and an address without a page leads home', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  const tabs = page.locator('app-tabs > nav');
  for (const [name, address] of [
    ['学院', 'education'],
    ['排行', 'ranking'],
    ['我的', 'ucenter'],
    ['首页', 'home'],
  ] as const) {
    const tab = tabs.getByRole('tab', { name });
    await tab.tap();
    await expect(page).toHaveURL(new RegExp(`#/tabs/${address}$`));
    await page.reload();
    await expect(tab).toHaveAttribute('aria-selected', 'true');
    await expect(page.getByRole('button', { name: '打开菜单' })).toBeVisible();
  }
  await open('community');
  await expect(page).toHaveURL(/#\/tabs\/home$/);
});
