import { expect, test } from './journey.ts';

test('a picture opens on the whole screen, alone after a tap, with its post at hand', async ({
  page,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const at = { added_at: now() + 1, updated_at: now(), published_at: now() - 1 };
  const images = JSON.stringify([1, 2, 3].map((seed) => `/vantorelle/upload/scenes/chart-${seed}.jpg`));
  const aid = db.insert('posts', { uid: 1103, content: '三张图', images, ...at });
  db.run('DELETE FROM follows WHERE uid = 1001 AND followed_uid = 1103');

  await open(`community/detail/${aid}`, { as: 'demo1' });
  const field = page.locator('app-community-detail ion-footer textarea');
  await field.fill('好');
  await page.locator('.beside').tap();
  await page.getByRole('button', { name: '查看图片' }).nth(1).tap();
  const viewer = page.locator('app-preview-detail');
  await expect(viewer.getByRole('heading')).toContainText('2/3');
  await expect(viewer.getByText('三张图')).toBeVisible();
  const slides = viewer.locator('.swiper');
  await slides.evaluate((element: HTMLElement & { swiper: { slideNext: () => void } }) => element.swiper.slideNext());
  await expect(viewer.getByRole('heading')).toContainText('3/3');

  await viewer.getByRole('button', { name: '关注' }).tap();
  await expect(viewer.getByRole('button', { name: '已关注' })).toBeVisible();
  await viewer.getByRole('button', { name: '点赞' }).tap();
  await expect(viewer.getByRole('button', { name: '点赞' })).toHaveText('1');
  await viewer.getByRole('button', { name: '说点什么…' }).tap();
  await page.locator('app-submit-comment textarea').fill('好图');
  await page.locator('app-submit-comment').getByRole('button', { name: '发送' }).tap();
  await expect(viewer.getByRole('button', { name: '评论' })).toHaveText('1');

  await slides.tap({ position: { x: 195, y: 300 } });
  await expect(viewer.locator('footer')).toBeHidden();
  await expect(viewer.getByRole('heading')).toBeHidden();
  await slides.tap({ position: { x: 195, y: 300 } });
  await viewer.getByRole('button', { name: '返回' }).tap();
  const heart = page.locator('app-community-detail ion-footer').getByRole('button', { name: '点赞' });
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await expect(page.locator('app-comment-item')).toContainText('好图');
  await expect(field).toHaveValue('');
});
