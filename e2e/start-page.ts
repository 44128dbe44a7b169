import type { Page } from '@playwright/test';
import type { LoginSession } from '../contract/members/login.ts';
import type { ApiResponse } from '../contract/define.ts';
import { demoPassword } from '../server/seed/people.ts';

interface Start {
  url: string;
  /** The account name; "" is a guest. */
  user?: string;
  setting?: Record<string, unknown>;
}

const agreed = { agree: '0', privacy_id: '1', update_time: '0', agree_time: '0' };

/** Asks the server as another phone would. */
export async function post<Data>(url: string, route: string, body: object, token = ''): Promise<Data> {
  const headers = { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) };
  const answer = await fetch(`${url}/index.php?route=${route}`, {
    method: 'POST',
    headers,
    body: JSON.stringify(body),
  });
  const { errcode, msg, data } = (await answer.json()) as ApiResponse<Data>;
  if (errcode !== '0' || !data) throw new Error(`${route}: ${errcode} ${msg}`);
  return data;
}

/** Gives a page what a returning user's phone remembers: the consent, the settings and the session. */
export async function startPage(page: Page, { url, user = '', setting = {} }: Start): Promise<void> {
  const kept: Record<string, string> = {
    setting: JSON.stringify({ lang: 'zh_CN', agree_privacy: agreed, ...setting }),
  };
  if (user) {
    const login = { login_type: 'account', username: user, password: demoPassword };
    const session = await post<LoginSession>(url, 'members/login/do_login', login);
    kept['token'] = session.token;
    kept['secret_key'] = session.secret_key;
    kept['token_info'] = JSON.stringify(session.token_info);
    kept['userinfo'] = JSON.stringify(await post(url, 'members/userinfo/get_userdata', {}, session.token));
  }
  await page.addInitScript((values) => {
    // Not in a frame without an origin. Only at the first load: what the client stores later must survive a reload.
    if (self.origin === 'null' || localStorage.getItem('setting')) return;
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, value);
  }, kept);
}
