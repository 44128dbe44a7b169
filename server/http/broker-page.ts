import { randomBytes, randomInt } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { hashPassword } from '../base/sign-in/passwords.ts';
import { escaped } from '../base/texts.ts';
import { formOf } from './bodies.ts';
import { sendPlainPage } from './plain-page.ts';

const path = '/broker/';
const title: Message = ['开立交易账户', '開立交易帳戶', 'Open a trading account'];
/** What a new account holds, in dollars. */
const firstDeposit = 10_000;
/** New accounts that nobody has bound yet. Older ones go. */
const mostUnused = 500;

interface Broker {
  code: string;
  name: string;
}

/**
 * Stands in for the brokers' own sites: a plain page that opens an account with money in it and tells its number and
 * password, once. False for other addresses.
 */
export async function answerBroker(
  { db, now }: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  if (address.pathname !== path) return false;
  const brokers = db.all<Broker>('SELECT code, name FROM brokers ORDER BY id');
  const wish = request.method === 'POST' ? (await formOf(request)).get('broker') : '';
  const broker = brokers.find(({ code }) => code === wish);
  const account = broker && (await opened(db, now(), broker));
  sendPlainPage(request, response, title, (language) =>
    account && broker ? accountIn(language, broker, account) : choice(brokers, language),
  );
  return true;
}

interface Account {
  account: string;
  password: string;
}

async function opened(db: World['db'], now: number, { code }: Broker): Promise<Account> {
  const account = String(randomInt(10_000_000, 99_999_999));
  const password = randomBytes(5).toString('hex');
  const row = { company_code: code, account, password: await hashPassword(password), deposit: firstDeposit };
  db.insert('trade_accounts', { ...row, opened_at: now });
  db.run(
    `DELETE FROM trade_accounts WHERE id IN (SELECT id FROM trade_accounts a WHERE uid IS NULL
       AND NOT EXISTS (SELECT 1 FROM trade_orders WHERE account_id = a.id)
       AND NOT EXISTS (SELECT 1 FROM follow_orders WHERE a.id IN (account_id, followed_account_id))
     ORDER BY id DESC LIMIT -1 OFFSET ?)`,
    mostUnused,
  );
  return { account, password };
}

function accountIn(language: Language, { code, name }: Broker, { account, password }: Account): string {
  const rows = [
    [textIn(language, ['平台', '平台', 'Broker']), `${name} ${code}`],
    [textIn(language, ['账户', '帳戶', 'Account']), account],
    [textIn(language, ['密码', '密碼', 'Password']), password],
    [textIn(language, ['余额', '餘額', 'Balance']), `$${firstDeposit}`],
  ] as const;
  const note = [
    '请现在记下密码，它只显示这一次。',
    '請現在記下密碼，它只顯示這一次。',
    'Note the password now: it is shown only once.',
  ] as const;
  return `<dl>${rows.map(([label, value]) => `<dt>${label}</dt><dd>${escaped(value)}</dd>`).join('')}</dl>
    <p>${textIn(language, [...note])}</p>`;
}

const choice = (brokers: readonly Broker[], language: Language) =>
  `<form method="post"><label>${textIn(language, ['平台', '平台', 'Broker'])}
    <select name="broker">${brokers.map(({ code, name }) => `<option value="${code}">${escaped(name)}</option>`).join('')}</select>
  </label><button>${textIn(language, ['开户', '開戶', 'Open an account'])}</button></form>`;
