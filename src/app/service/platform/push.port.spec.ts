/*
 * Runs the native push service against a mocked plugin, from PushPort.get() to the event on the
 * document. It holds two rules of start(): the listener is there before the plugin starts, and
 * permission is requested only while it is still "prompt".
 */
import { openNotification, PushPort } from './push.port';

type Tell = (tap: { rawData: object }) => void;
const plugin = vi.hoisted(() => ({
  addListener: vi.fn<(name: string, tell: Tell) => Promise<void>>(() => Promise.resolve()),
  setDebugMode: vi.fn(),
  startJPush: vi.fn(),
  checkPermissions: vi.fn(() => ({ permission: 'prompt' })),
  requestPermissions: vi.fn(),
}));
vi.mock('@capacitor/core', () => ({ Capacitor: { isNativePlatform: () => true } }));
vi.mock('capacitor-plugin-jpush', () => ({ JPush: plugin }));

it('hears of the tap that has started the app, and asks once whether it may show notifications', async () => {
  const opened: unknown[] = [];
  document.addEventListener(openNotification, (event) => opened.push((event as CustomEvent).detail));
  // Tells of the tap while starting, through the first listener registered. Were there none yet,
  // the tap would be lost and opened would stay empty.
  plugin.startJPush.mockImplementation(() =>
    plugin.addListener.mock.calls[0]?.[1]({ rawData: { extra: { module: 'wchat_message' } } }),
  );
  const push = await new PushPort().get();
  await push.start();
  expect(opened).toEqual([{ module: 'wchat_message' }]);
  plugin.checkPermissions.mockReturnValue({ permission: 'denied' });
  await push.start();
  expect(plugin.requestPermissions).toHaveBeenCalledOnce();
});
