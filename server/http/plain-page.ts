/*
 * Builds a whole HTML page from a title and a content function and sends it with headers that keep
 * it out of caches and frames. One language, picked from the request, serves the title, the
 * content and the lang attribute. Extras both add to the page and widen its policy, so the two
 * stay in step. Title and content go in unescaped: contentIn has to return finished HTML.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { type Language, type Message, textIn } from '../base/refusal.ts';

const style = `:root{color-scheme:light dark;font:17px/1.6 system-ui}body{max-width:24rem;margin:0 auto;padding:24px 16px}
  h1{font-size:1.3rem}select,button{font:inherit;display:block;width:100%;min-height:48px;margin:8px 0 16px}
  dt{opacity:.7;font-size:.8em}dd{margin:0 0 12px;font-weight:600;user-select:all}`;

/**
 * Starts from nothing and opens what the page has: without scripts, neither scripts nor
 * connections are allowed. Style needs 'unsafe-inline' because the sheet is written into the page.
 */
const policyWith = (scripts: readonly string[], hasPictures: boolean): string =>
  [
    `default-src 'none'`,
    `style-src 'unsafe-inline'`,
    `form-action 'self'`,
    `frame-ancestors 'none'`,
    ...(scripts.length ? [`script-src 'self'`, `connect-src 'self'`] : []),
    ...(hasPictures ? [`img-src 'self'`] : []),
  ].join('; ');

interface Extras {
  /** All that the page runs. */
  scripts?: readonly string[];
  /** One with a look of its own may show pictures of this server. */
  look?: string;
}

/** A page of an outside service that this server plays. Its forms lead to itself. */
export function sendPlainPage(
  request: IncomingMessage,
  response: ServerResponse,
  titles: Message,
  contentIn: (language: Language) => string,
  { scripts = [], look }: Extras = {},
): void {
  // Just the start of the header counts: "en-GB,zh" gives English, "fr,en" Chinese.
  const language = /^en/.test(request.headers['accept-language'] ?? '') ? 'en_US' : 'zh_CN';
  const title = textIn(language, titles);
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    'Cache-Control': 'no-store',
    'Content-Security-Policy': policyWith(scripts, !!look),
  });
  response.end(`<!doctype html><html lang="${language.replace('_', '-')}"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width"><title>${title}</title><style>${look ?? style}</style>
    <h1>${title}</h1>${contentIn(language)}
    ${scripts.map((address) => `<script type="module" src="${address}"></script>`).join('')}</html>`);
}
