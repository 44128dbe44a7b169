/*
 * Checks the browser branch of KeyboardPort against a fake visual viewport, whose members are
 * changed in place because the port keeps the object.
 */
import { TestBed } from '@angular/core/testing';
import { KeyboardPort } from './keyboard.port';

it('tells how much of the page the keyboard covers, and nothing while the page is pinched', async () => {
  const view = Object.assign(new EventTarget(), { height: innerHeight, offsetTop: 0, scale: 1 });
  vi.stubGlobal('visualViewport', view);
  const { covered } = TestBed.inject(KeyboardPort);
  const show = (members: object) => (Object.assign(view, members).dispatchEvent(new Event('resize')), covered());
  // The port listens only after a dynamic import, so each try sends the event again.
  await vi.waitFor(() => expect(show({ height: innerHeight - 300 })).toBe(300));
  // Scrolled down by 120, the view leaves 300 - 120 covered.
  expect(show({ offsetTop: 120 })).toBe(180);
  expect(show({ height: innerHeight / 2, offsetTop: 0, scale: 2 })).toBe(0);
  expect(show({ height: innerHeight, scale: 1 })).toBe(0);
  vi.unstubAllGlobals();
});
