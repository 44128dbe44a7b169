import type { Page } from '@playwright/test';
import type { World } from '../server/base/call.ts';
import { confirmPayment, expect, loseAnswer, purse, signIn, test } from './journey.ts';

const [asker, expert, reader] = [1001, 1002, 1003];
const purses = (world: World) => [asker, expert, reader].map((uid) => purse(world, uid));
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).locator('visible=true').last();
const title = '一年期的存款到期，要不要换成长债？';

async function payWith(page: Page, password?: string): Promise<void> {
  await button(page, '确认支付').tap();
  await confirmPayment(page, password);
}

async function writeAnswer(page: Page, text: string): Promise<void> {
  await page.locator('.ql-editor').fill(text);
  await button(page, '发布').tap();
}

test('an expert is paid for an answer, the asker rates it, and another one pays to read it', async ({
  phone,
  page,
  server,
  open,
}) => {
  test.slow();
  const { world } = server;
  const before = purses(world) as [number, number, number];
  await open('qa/index', { as: 'demo1' });
  await page.getByRole('tab', { name: '答主' }).tap();
  const askExpert = page.locator('app-qa-list-item-one', { hasText: '何知夏' }).getByRole('button', { name: '咨询' });
  await askExpert.last().tap();
  await page.getByPlaceholder('写下你的问题').fill(title);
  await page.getByPlaceholder('补充说明').fill('第一行 a<b\n第二行 & 第三');
  await page.getByRole('switch', { name: '允许旁听' }).tap();
  await button(page, '发布').tap();

  // A wrong password costs nothing, and an answer that gets lost is paid once.
  await payWith(page, 'wrong');
  await expect(page.getByText('密码不正确')).toBeVisible();
  expect(purses(world)).toEqual(before);
  await loseAnswer(page, /question\/add/);
  await payWith(page);
  await expect(page.getByText('不会重复扣款')).toBeVisible();
  await payWith(page);
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
  await expect(page.getByText('第一行 a<b\n第二行 & 第三')).toBeVisible();
  expect(purses(world)).toEqual([before[0] - 99, before[1], before[2]]);
  // Neither the payment nor the question that could be sent again lies below.
  await page.goBack();
  await askExpert.last().tap();
  await expect(page.locator('.ask-for')).toContainText('99');
  await expect(page.getByPlaceholder('写下你的问题')).toHaveValue('');

  const other = await phone({ as: 'demo2', at: 'qa/my' });
  const invitation = other.locator('app-invite article').first();
  await expect(invitation).toContainText(title);
  await invitation.getByRole('button', { name: title }).tap();
  await button(other, '去回答').tap();
  await other.getByRole('switch', { name: '允许旁听' }).tap();
  await writeAnswer(other, '分三次换，每季度一次。');
  await expect(other.locator('app-reading').getByText('分三次换，每季度一次。')).toBeVisible();
  expect(purses(world)[1]).toBe(before[1] + 99);

  await page.goto('/#/qa/my');
  await page.getByRole('tab', { name: '我的提问' }).tap();
  await page.locator('app-question').getByText(title).tap();
  await button(page, '我要评价').tap();
  await page
    .getByRole('radio', { name: '4 星' })
    .or(page.getByRole('radio', { name: /^4/ }))
    .first()
    .tap();
  await page.getByPlaceholder('说说这个回答').fill('听懂了');
  await page.locator('app-qa-evaluate').getByRole('button', { name: '确定' }).tap();
  await expect(button(page, '修改评价')).toBeVisible();

  const third = await phone({ as: 'demo3', at: 'qa/index' });
  await third.getByRole('tab', { name: '旁听' }).tap();
  await third.getByRole('heading', { name: title }).tap();
  await expect(third.getByText('付费后可以看到全文')).toBeVisible();
  await button(third, '旁听').tap();
  // The list knows what is paid, also where its next answer never comes.
  await third.route(/visit\/search/, () => undefined, { times: 1 });
  await payWith(third);
  await expect(third.getByText('分三次换，每季度一次。')).toBeVisible();
  expect(purses(world)).toEqual([before[0] - 99, before[1] + 99 + 9.9, before[2] - 9.9]);
  await button(third, '点赞').tap();
  await expect(third.getByText('已点赞')).toBeVisible();
  await third.goBack();
  const item = third.locator('app-qa-list-item-sit', { hasText: title });
  await expect(item.getByRole('button', { name: '看回答' })).toBeVisible();

  // Whatever the expert makes of his answer, what was paid for stays.
  await button(other, '修改回答').tap();
  await writeAnswer(other, '。');
  await expect(button(other, '修改回答')).toBeVisible();
  await item.getByRole('button', { name: '看回答' }).tap();
  await expect(third.getByText('你付费得到的回答')).toBeVisible();
  await expect(third.getByText('分三次换，每季度一次。')).toBeVisible();
  // Once it's rated for good, nobody is offered to change it.
  await button(page, '修改评价').tap();
  await page.getByRole('radio', { name: /^5/ }).tap();
  await page.locator('app-qa-evaluate').getByRole('button', { name: '确定' }).tap();
  await expect(page.locator('.rated')).toContainText('听懂了');
  await other.goBack();
  await expect(invitation).toContainText(title);
  await expect(invitation.getByRole('button', { name: '编辑回答' })).toHaveCount(0);
  await third.goto('/#/qa/user-detail/1002');
  await expect(third.locator('app-rating-card').first()).toContainText('听懂了');
});

async function cancelQuestion(page: Page, title: string): Promise<void> {
  await page.goto('/#/qa/my');
  await page.getByRole('tab', { name: '我的提问' }).tap();
  await page.locator('app-question').getByText(title).tap();
  await button(page, '更多').tap();
  await button(page, '取消提问').tap();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();
}

test('a public question is asked from the home tab, answered by somebody else, and changed later', async ({
  phone,
  page,
  open,
}) => {
  test.slow();
  await open('tabs/home', { as: 'demo1' });
  await button(page, '发布').tap();
  await page.getByRole('button', { name: '提问' }).last().tap();
  await page.getByPlaceholder('写下你的问题').fill('四个字？');
  await button(page, '发布').tap();
  await expect(page.getByText('问题需要 5 到 30 个字')).toBeVisible();
  // Half-written work is asked about, and is there again after a crash.
  await page.getByPlaceholder('写下你的问题').fill('春节前要不要先换好美元？');
  await page.goBack();
  await page.locator('ion-alert').getByRole('button', { name: '取消' }).tap();
  await page.reload();
  await expect(page.getByPlaceholder('写下你的问题')).toHaveValue('春节前要不要先换好美元？');
  await loseAnswer(page, /question\/add/);
  await button(page, '发布').tap();
  await expect(button(page, '发布')).toBeEnabled();
  await button(page, '发布').tap();
  await expect(page.getByText('发布成功')).toBeVisible();

  const other = await phone({ as: 'demo3', at: 'qa/index' });
  const cards = other.locator('app-qa-list-item', { hasText: '春节前要不要先换好美元？' });
  await expect(cards).toHaveCount(1);
  await cards.getByRole('heading').tap();
  await button(other, '写回答').tap();
  // The server has it, and the phone never hears of that: a corrected one is the same answer.
  await loseAnswer(other, /answer\/edit/);
  await writeAnswer(other, '按要花的日子欢');
  await expect(button(other, '发布')).toBeEnabled();
  await writeAnswer(other, '按要花的日子换。');
  await expect(other.locator('app-answer-row')).toContainText('按要花的日子换。');
  await button(other, '编辑回答').tap();
  await expect(other.locator('.ql-editor')).toHaveText('按要花的日子换。');
  await writeAnswer(other, '按要花的日子分两次换。');
  await expect(other.locator('app-answer-row')).toHaveText(/按要花的日子分两次换。/);

  await other.locator('app-answer-row app-question-words').tap();
  await other.getByPlaceholder('说点什么').tap();
  await other.getByPlaceholder('说点什么').fill('补充一下');
  await button(other, '发送').tap();
  await expect(other.locator('app-comment-item')).toContainText('补充一下');

  // His answer would go with the question.
  await cancelQuestion(page, '春节前要不要先换好美元？');
  await expect(page.getByText('已经有人回答，问题不能取消了')).toBeVisible();
  await expect(page.locator('app-question-details')).toBeVisible();
});

test('a question that was taken back leaves every list, and nobody goes on being asked to answer it', async ({
  page,
  phone,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const title = '春节后要不要换回来？';
  const id = db.insert('questions', { uid: asker, title, added_at: now() });
  const other = await phone({ as: 'demo3', at: `qa/question-details/${id}` });
  await button(other, '写回答').tap();
  await other.locator('.ql-editor').fill('按要花的日子换。');
  await open('tabs/home', { as: 'demo1' });
  await cancelQuestion(page, title);
  await expect(page.locator('app-question').getByRole('button').first()).toBeVisible();
  await expect(page.locator('app-question').getByText(title)).toHaveCount(0);

  await button(other, '发布').tap();
  await expect(other.getByText('问题不存在')).toBeVisible();
  await button(other, '取消').tap();
  await other.locator('ion-alert').getByRole('button', { name: '确认' }).tap();
  await expect(other.getByText('这个问题不存在')).toBeVisible();
  await expect(other.getByRole('button', { name: '写回答' })).toHaveCount(0);
});

test('an expert who answers on two phones loses neither text, and hears that a rating is final before he types', async ({
  page,
  phone,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const [id, invited] = [0, expert].map((to_uid) =>
    db.insert('questions', {
      ...{
        uid: asker,
        title: '两部手机，一个回答',
        description: '',
        question_type: to_uid ? '1' : '0',
        to_uid: to_uid || null,
      },
      added_at: now(),
    }),
  ) as [number, number];
  const answers = () => db.all<{ content: string }>('SELECT content FROM answers WHERE question_id = ?', id);
  await open(`qa/submit-answer/${id}`, { as: 'demo2' });
  const second = await phone({ as: 'demo2', at: `qa/submit-answer/${id}` });
  await second.locator('.ql-editor').waitFor();
  await writeAnswer(page, '在第一部手机上写的');
  await expect.poll(answers).toHaveLength(1);
  await writeAnswer(second, '在第二部手机上写的');
  await second.locator('ion-alert', { hasText: '你已经回答过这个问题' }).getByRole('button').tap();
  await expect(second.locator('.ql-editor')).toHaveText(/在第一部手机上写的\s*在第二部手机上写的/);
  expect(answers()[0]?.content).toContain('在第一部手机上写的');
  await button(second, '发布').tap();
  await expect.poll(() => answers()[0]?.content).toContain('在第二部手机上写的');
  await expect(second.locator('.ql-editor')).toHaveCount(0);

  // The same where both change what stands there.
  const phones = [page, second];
  for (const one of phones) {
    await one.goto(`/#/qa/submit-answer/${id}`);
    await expect(one.locator('.ql-editor')).toContainText('在第二部手机上写的');
  }
  await writeAnswer(page, '第一部改的');
  await expect.poll(() => answers()[0]?.content).toContain('第一部改的');
  await writeAnswer(second, '第二部改的');
  await second.locator('ion-alert', { hasText: '你在另一台设备上改过' }).getByRole('button').tap();
  await expect(second.locator('.ql-editor')).toHaveText(/第一部改的\s*第二部改的/);
  await button(second, '发布').tap();
  await expect.poll(() => answers()[0]?.content).toContain('第二部改的');

  const answer_id = db.insert('answers', { question_id: invited, uid: expert, content: '<p>好</p>', added_at: now() });
  const other = await phone({ as: 'demo2', at: `qa/question-details-my/${invited}` });
  await button(other, '修改回答').waitFor();
  const rating = { answer_id, is_satisfied: '1', score: 5, comment: '', is_changed: 1, rated_at: now() };
  db.insert('answer_ratings', rating);
  await button(other, '修改回答').tap();
  await other.locator('ion-alert', { hasText: '回答不能再修改' }).getByRole('button').tap();
  await expect(button(other, '修改回答')).toBeHidden();
});

test('a post that quotes a paid question leads strangers to the price, also a guest who signs in', async ({
  page,
  server,
  open,
}) => {
  const id = server.world.db.count(`SELECT id FROM questions WHERE title LIKE '%假突破%'`);
  await open(`qa/question-details/${id}`);
  await expect(page.getByText('付费后可以看到全文')).toBeVisible();
  await button(page, '旁听').tap();
  await signIn(page, 'demo3');
  // He was asked and is paid for it: there is nothing to buy.
  await expect(page.getByText('看前一根小时线的实体')).toBeVisible();
});

test('an answer that one has paid for on another phone is open, and the balance is that of both', async ({
  page,
  phone,
  server,
  open,
}) => {
  const id = server.world.db.count(`SELECT id FROM questions WHERE title LIKE '%假突破%'`);
  await open(`qa/sit-question/${id}`, { as: 'demo1' });
  await expect(page.locator('.buy')).toContainText('余额');
  server.world.db.run('UPDATE users SET coins = 12300 WHERE uid = ?', asker);
  await page.reload();
  await expect(page.locator('.buy')).toContainText('余额 123');
  // What asks for the price there leaves, too, and so does the question for the password.
  await button(page, '旁听').tap();
  await button(page, '确认支付').tap();
  await page.locator('ion-alert').waitFor();
  const other = await phone({ as: 'demo1', at: `qa/sit-question/${id}` });
  await button(other, '旁听').tap();
  await payWith(other);
  await expect(page.getByText('看前一根小时线的实体')).toBeVisible();
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('the column of the home tab opens a question with the text of its card', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.locator('app-home .strip').getByText('问答', { exact: true }).tap();
  await page.locator('app-qa-list-item').first().getByRole('heading').tap();
  await expect(page.locator('app-answer-row').first()).toBeVisible();
});
