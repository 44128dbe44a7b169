/*
 * Runs as a plain script without a test runner: it starts a server and a browser, goes through the
 * client once, and reports by a printed line and the exit code. The page is steered with snippets
 * of JavaScript, some put together from shared expressions such as `first`, which are evaluated
 * anew each time. Checks that need time are assertions inside `insist`, where a failure means
 * another try. What the page remembers on `window` lasts to the end, because later addresses
 * differ only after the `#`.
 */
import assert from 'node:assert/strict';
import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';
import { ownClient } from '../../server/options.ts';
import { startServer } from '../../server/start.ts';
import { tellContacts } from '../../server/wchat/contacts.ts';
import { befriend } from '../../server/wchat/members.ts';
import { WebKit } from './driver.ts';

/**
 * One way through the client in the engine of iPhones: consent, feed, post, comment, login and back to the same place,
 * then a live room. It is there for what this engine lacks or lays out in its own way; everything else is tried in
 * Chromium.
 */
const client = fileURLToPath(new URL(`../../${ownClient}`, import.meta.url));
/**
 * Port 0 takes any free port, and the database lives in memory, so each run begins with the same
 * fresh state and leaves no rows behind.
 */
const server = await startServer({ port: 0, database: ':memory:', uploads: tmpdir(), client });
const browser = await WebKit.open();
const { world } = server;
/**
 * The id of demo1, who logs in below; the new friends have to be given to the same user.
 */
const reader = 1001;
const card = 'app-community-item .words';
const field = 'app-community-detail ion-footer textarea';

/** The first post on the screen on which everybody may comment: beside its time, those of circles name theirs. */
const first = `[...document.querySelectorAll('${card}')].find((words) => words.getBoundingClientRect().top > 100
  && !words.closest('app-community-item').querySelector('.when').textContent.includes('·'))`;

/** What is popular changes with the hour: perhaps the posts on the screen belong to circles. */
const goOnUntilThere = `const scroller = document.querySelector('${card}').closest('ion-content');
  if (!${first}) return scroller.scrollByPoint(0, 400, 0).then(() => { throw new Error('only posts of circles') });`;

/** Where it stands. */
const place = (): Promise<string> =>
  browser.run(`const words = ${first};
    return Math.round(words.getBoundingClientRect().top) + words.textContent.slice(0, 20)`);

/** Of what still moves a little. */
const atRest = <Place>(placeOf: () => Promise<Place>): Promise<Place> =>
  browser.insist('a page at rest', async () => {
    // Two looks 300 ms apart must agree. If they differ, the assertion fails and `insist` begins
    // again with a new first look.
    const before = await placeOf();
    await new Promise((later) => setTimeout(later, 300));
    assert.equal(await placeOf(), before);
    return before;
  });

try {
  await browser.goto(`${server.url}/#/tabs/home`);
  // Collects errors from here on without stopping the run; the list is compared with an empty one
  // at the very end.
  await browser.run(`window.faults = [];
    addEventListener('error', ({ message }) => faults.push(message));
    addEventListener('unhandledrejection', ({ reason }) => faults.push(String(reason)));`);
  await browser.tap('ion-modal button', '我同意');
  await browser.see(card);
  await browser.run(`document.querySelector('${card}').closest('ion-content').scrollToPoint(0, 900)`);
  // As long as no post fits, the script scrolls 400 further and throws, which makes `insist` call
  // it again.
  await browser.insist('a post for everybody', () => browser.run(goOnUntilThere));
  // Text such as "312" followed by the first twenty characters of the post: the same height and
  // the same post are both needed to match later.
  const before = await atRest(place);

  await browser.run(`${first}.click()`);
  await browser.tap(field);
  // Written before the login, and not written again after it: the draft has to outlast the dialog.
  await browser.write(field, '从另一种手机问好');
  await browser.tap('app-community-footer-input button', '发送');
  await browser.tap('ion-modal button', '账号登录');
  await browser.write('input[name=username]', 'demo1');
  await browser.write('ion-modal input[type=password]', 'vant2027');
  await browser.tap('ion-modal form button.wide');
  // The sheet slides away after the login. A tap on the field before it is gone could land on the
  // dialog.
  await browser.insist('the end of the login', async () => {
    assert.equal(await browser.run(`return document.querySelectorAll('ion-modal').length`), 0);
  });
  await browser.tap(field);
  // The first tap on send only opened the login, so the comment is sent here.
  await browser.tap('app-community-footer-input button', '发送');
  await browser.see('app-done [role=status]', '评论成功');
  const height = Number(await browser.run(`return document.querySelector('app-done [role=status]').offsetHeight`));
  assert.ok(height < 200, 'the sign of success stands in the middle, not over the page');
  await browser.see('app-comment-item', '从另一种手机问好');

  await browser.tap('app-community-detail ion-header button');
  await browser.insist('the same place', async () => {
    // The post has to be gone from the document first; then the feed must show the same post at
    // the same height as before.
    assert.equal(await browser.run(`return document.querySelectorAll('app-community-detail').length`), 0);
    assert.equal(await place(), before);
  });

  // Friends who come above somebody leave him where he is.
  await browser.goto(`${server.url}/#/chat/contacts`);
  await browser.tap('app-contacts h2');
  await browser.run(`return document.querySelector('app-contacts ion-content').scrollToPoint(0, 900, 0)`);
  const friends = `document.querySelectorAll('app-contacts section button')`;
  // The first call chooses a friend below the top 150 pixels and keeps the element on `window`.
  // Later calls measure that same element, even if others have moved in above it.
  const readFriend = (): Promise<number> =>
    browser.run(`window.read ??= [...${friends}].find((one) => one.getBoundingClientRect().top > 150);
      return read.getBoundingClientRect().top`);
  // The position is taken at rest, before any friend is added; both numbers are what the later
  // checks compare with.
  const [stood, count] = [await atRest(readFriend), await browser.run(`return ${friends}.length`)];
  // Leaves out those who are friends already, so that each of the up to six makes the list longer.
  const strangers = world.db.all<{ uid: number }>(
    `SELECT uid FROM users WHERE gid = '1' AND uid > 1010 AND uid NOT IN (SELECT friend_uid FROM friends WHERE uid = ?)
     LIMIT 6`,
    reader,
  );
  for (const { uid } of strangers) befriend(world.db, reader, uid, world.now());
  tellContacts(world, [reader]);
  // Waits for the longer list first. Without this, the next check could pass before anything had
  // been inserted.
  await browser.insist('new friends', async () =>
    assert.notEqual(await browser.run(`return ${friends}.length`), count),
  );
  await browser.insist('the same friend', async () => assert.equal(await readFriend(), stood));

  await browser.goto(`${server.url}/#/education/live/live-room/7001`);
  await browser.see('app-live-chat-row');
  await browser.insist('the newest words of a live room', async () => {
    const end = await browser.run(`const rows = document.querySelectorAll('app-live-chat-row');
      return rows[rows.length - 1].getBoundingClientRect().bottom - innerHeight`);
    // Below 0 means that the last row ends above the lower edge: a bottom of 650 in a window 700
    // high gives -50.
    assert.ok(Number(end) < 0);
  });
  assert.deepEqual(await browser.run('return faults'), []);
  console.log('1 passed');
} catch (reason) {
  const picture = fileURLToPath(new URL('../../.cache/webkit.png', import.meta.url));
  // Taken here because the browser is closed in `finally`, after which there is nothing left to
  // picture.
  writeFileSync(picture, await browser.picture());
  console.log(`0 passed, 1 failed: see ${picture}\n`, reason);
  // Sets the code without ending the process, so that `finally` can still close the browser and
  // the server.
  process.exitCode = 1;
} finally {
  await browser.close();
  await server.close();
}
