/*
 * Drives the native branch of KeyboardPort without a phone: both Capacitor modules are mocked, and
 * the listeners that the port registers land in a map from which the test fires them in the order
 * it wants.
 */
import { TestBed } from '@angular/core/testing';
import { KeyboardPort } from './keyboard.port';

type Reaction = (event: { keyboardHeight: number }) => void;

const heard = vi.hoisted(() => new Map<string, Reaction>());
vi.mock('@capacitor/core', () => ({ Capacitor: { isNativePlatform: () => true } }));
vi.mock('@capacitor/keyboard', () => ({
  Keyboard: { addListener: (event: string, react: Reaction) => heard.set(event, react) },
}));

it('counts the keyboard once, whether the shell makes the page smaller before it says so or after', async () => {
  const resize = (height: number) => (vi.stubGlobal('innerHeight', height), dispatchEvent(new Event('resize')));
  resize(800);
  const { covered } = TestBed.inject(KeyboardPort);
  // The port registers only after its dynamic imports, so nothing could be fired before.
  await vi.waitFor(() => expect(heard.size).toBe(3));
  const say = (event: string) => heard.get(event)?.({ keyboardHeight: 300 });

  say('keyboardWillShow');
  say('keyboardDidShow');
  expect(covered()).toBe(300);
  resize(500);
  expect(covered()).toBe(0);
  say('keyboardWillHide');
  resize(800);
  expect(covered()).toBe(0);

  say('keyboardWillShow');
  // The keyboard's height is still 0 here, so nothing is covered; keyboardDidShow then gives 300 -
  // (800 - 500) = 0.
  resize(500);
  say('keyboardDidShow');
  expect(covered()).toBe(0);
  vi.unstubAllGlobals();
});
