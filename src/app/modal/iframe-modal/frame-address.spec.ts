import { frameAddress } from './frame-address';

const app = { origin: 'https://app.test', protocol: 'https:', hostname: 'app.test' };
const local = { origin: 'http://localhost:4200', protocol: 'http:', hostname: 'localhost' };

it.each([
  ['https://support.test/chat?a=1', app, true],
  ['https://app.test/other', app, false],
  ['http://support.test/chat', app, false],
  ['http://support.test/chat', local, true],
  ['http://localhost:4200/#/', local, false],
  ['javascript:alert(localStorage.token)', local, false],
  ['  JavaScript:alert(1)', app, false],
  ['data:text/html,<script>1</script>', app, false],
  ['blob:https://app.test/1', app, false],
  ['/chat', app, false],
  ['//support.test', app, false],
  ['', app, false],
])('frames %s in %o: %s', (address, own, isFramed) => {
  expect(frameAddress(address, own)).toBe(isFramed ? address : null);
});
