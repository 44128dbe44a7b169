import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().tap();

/** A moment after the last letter. */
async function crash(page: Page): Promise<void> {
  await page.waitForFunction(() => JSON.stringify(localStorage).includes('写到一半'));
  await page.reload();
}

interface Form {
  what: string;
  as: string;
  address: string;
  /** At the first visit alone. */
  greeted?: (page: Page) => Promise<void>;
  /** On the way from the address to the form. */
  begin?: (page: Page) => Promise<void>;
  field: (page: Page) => Locator;
  /** Whoever closes it gives up what he has typed. */
  isOfPost?: boolean;
}

const forms: Form[] = [
  {
    what: 'a nickname',
    as: 'demo1',
    address: 'tabs/ucenter/edit-userinfo',
    begin: (page) => tap(page, /^昵称/),
    field: (page) => page.getByRole('textbox'),
  },
  {
    what: 'the words of a tip',
    as: 'demo1',
    address: 'community/detail/1',
    begin: (page) => tap(page, '打赏'),
    field: (page) => page.getByPlaceholder('说句话（选填）'),
  },
  {
    what: 'a vote whose dialog is open',
    as: 'demo3',
    address: 'community/submit-weitie-v2',
    greeted: (page) => tap(page, '知道了'),
    begin: (page) => tap(page, '发起投票'),
    field: (page) => page.getByLabel('投票标题'),
    isOfPost: true,
  },
  {
    what: 'a new circle',
    as: 'demo3',
    address: 'group-create-form',
    field: (page) => page.getByPlaceholder('给圈子起个名字'),
  },
  {
    what: 'the settings of a circle',
    as: 'demo3',
    address: 'group-information/1',
    field: (page) => page.locator('app-description-field textarea'),
  },
];

for (const { what, as, address, greeted, begin, field, isOfPost } of forms) {
  test(`${what} is still there after a crash`, async ({ page, open }) => {
    await open(address, { as });
    await greeted?.(page);
    await begin?.(page);
    await field(page).fill('写到一半');
    await crash(page);
    await begin?.(page);
    await expect(field(page)).toHaveValue('写到一半');
    if (!isOfPost) return;
    await tap(page, '关闭');
    await expect(field(page)).toBeHidden();
    await begin?.(page);
    await expect(field(page)).toHaveValue('');
  });
}

test('changes of something that exists are given up with their form', async ({ page, open }) => {
  await open('tabs/ucenter/edit-userinfo', { as: 'demo1' });
  await tap(page, /^昵称/);
  await page.getByRole('textbox').fill('写到一半');
  await tap(page, '关闭');
  await tap(page, /^昵称/);
  await expect(page.getByRole('textbox')).toHaveValue('唐小满');
});

test('a circle that is created step by step goes on after a crash', async ({ page, open }) => {
  await open('group-create-index', { as: 'demo3' });
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await tap(page, '创建免费圈子');
  const name = page.getByPlaceholder('给圈子起个名字');
  await name.fill('写到一半');
  await crash(page);
  await expect(name).toHaveValue('写到一半');
});
