/*
 * Lets the browser's share sheet reject in three ways and checks that share() answers false each
 * time, but calls whenFailed only for a real failure, not for a closed sheet.
 */
import { SharePort } from './share.port';

it.each([
  ['nothing when the sheet was closed', new DOMException('', 'AbortError'), false],
  ['nothing when the phone says so in its words', new Error('Share canceled'), false],
  ['that it failed', new DOMException('', 'NotAllowedError'), true],
])('says %s', async (_what, reason, isSaid) => {
  const port = new SharePort();
  port.whenFailed = vi.fn();
  navigator.share = () => Promise.reject(reason);
  expect(await port.share({ title: 'Vantorelle', text: 'a', url: '/b' })).toBe(false);
  expect(port.whenFailed).toHaveBeenCalledTimes(Number(isSaid));
});
