/*
 * Runs framed() over a table of addresses, each with the client's own origin and the expected
 * result. Refused schemes, relative addresses and empty text must all give undefined.
 */
import { framed } from './frame-address';

const app = { origin: 'https://app.test', protocol: 'https:' };
/**
 * A client that itself came over http, for which unencrypted pages are allowed; the same support
 * page is refused for the https client above.
 */
const near = { origin: 'http://192.168.1.5:4200', protocol: 'http:' };

it.each([
  ['https://support.test/chat?a=1', app, { isOwn: false }],
  ['https://app.test/other', app, { isOwn: true }],
  ['http://support.test/chat', app, undefined],
  ['http://support.test/chat', near, { isOwn: false }],
  ['http://192.168.1.5:4200/web-chat/', near, { isOwn: true }],
  ['javascript:alert(localStorage.token)', near, undefined],
  ['  JavaScript:alert(1)', app, undefined],
  ['data:text/html,<script>1</script>', app, undefined],
  ['blob:https://app.test/1', app, undefined],
  ['/chat', app, undefined],
  ['//support.test', app, undefined],
  ['', app, undefined],
])('frames %s in %o: %o', (address, own, found) => {
  expect(framed(address, own)).toEqual(found);
});
