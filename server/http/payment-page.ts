/*
 * Shows one recharge under payPath and takes the answer to it. The rest of the path is the key
 * with which rechargeOf finds it. A posted form may settle it, and the same request then renders
 * the page from a fresh read, so that it shows the state after the answer and not the one before.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { payPath, type Recharge, rechargeOf, settleRecharge } from '../members/wallet/deposit.ts';
import { formOf } from './bodies.ts';
import { sendPlainPage } from './plain-page.ts';

const title: Message = ['付款', '付款', 'Payment'];
const outcomes: Record<'2' | '3', Message> = {
  '2': ['付款成功，可以回到应用了', '付款成功，可以回到 App 了', 'Paid. You can go back to the app.'],
  '3': ['付款已取消，没有扣款', '付款已取消，沒有扣款', 'Canceled. Nothing was charged.'],
};

/** Plays the payment service: a plain page on which one pays or refuses. False for other addresses. */
export async function answerPayment(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  if (!address.pathname.startsWith(payPath)) return false;
  const keyed = () => rechargeOf(world.db, address.pathname.slice(payPath.length));
  const recharge = keyed();
  if (!recharge) return false;
  const answer = request.method === 'POST' ? (await formOf(request)).get('answer') : '';
  // A GET, or a form without an answer, settles nothing and merely shows the page. Any answer
  // other than 'pay' counts as a refusal.
  if (answer) settleRecharge({ db: world.db, now: world.now() }, recharge, answer === 'pay');
  sendPlainPage(request, response, title, (language) => contentOf(keyed() ?? recharge, language));
  return true;
}

function contentOf({ coins, status }: Recharge, language: Language): string {
  const say = (...words: Message) => textIn(language, words);
  // Ten coins make a dollar: 125 coins stand as $12.50.
  const sum = `<dl><dt>${say('金币', '金幣', 'Gold coins')}</dt><dd>${coins}</dd>
    <dt>${say('金额', '金額', 'Amount')}</dt><dd>$${(coins / 10).toFixed(2)}</dd></dl>`;
  // Status '1' is still open and gets the buttons; the other two are the keys of outcomes.
  if (status !== '1') return `${sum}<p role="status">${textIn(language, outcomes[status])}</p>`;
  return `${sum}<form method="post"><button name="answer" value="pay">${say('确认付款', '確認付款', 'Pay')}</button>
    <button name="answer" value="refuse">${say('取消付款', '取消付款', 'Cancel')}</button></form>`;
}
