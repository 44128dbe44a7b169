import { createHash } from 'node:crypto';

const printOf = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`;

/**
 * What a browser may do for the client's page: run the client's own files and the small scripts that its build has
 * written into the page, and nothing that somebody has smuggled into a text. Only pages of the same server frame it, as
 * the host application for trying does.
 */
export function policyOf(page: string): string {
  const written = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(([, script = '']) => printOf(script));
  return [
    `script-src 'self' ${written.join(' ')}`,
    // The player of live video works in one that it writes itself.
    `worker-src 'self' blob:`,
    `object-src 'none'`,
    `base-uri 'self'`,
    `frame-ancestors 'self'`,
  ].join('; ');
}
