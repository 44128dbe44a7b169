/*
 * Starts WebKit on a virtual screen and steers it over HTTP with the WebDriver protocol. `open`
 * has to come first, as it creates the session whose path the other commands build on, and `close`
 * ends both session and processes. Commands go through `ask`, which turns an error answer into an
 * exception; `insist` repeats a failing step until it succeeds or time runs out. Finding, tapping
 * and starting rely on that pair, so callers need no waits of their own.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { findProgram } from '../../tools/chromium.ts';

const miniBrowser = '/usr/lib/x86_64-linux-gnu/webkit2gtk-4.1/MiniBrowser';
/**
 * WebDriver sends an element as an object with its id under this fixed key, and takes it back as a
 * script argument in the same form.
 */
const elementKey = 'element-6066-11e4-a52e-4f735466cecf';
/**
 * In milliseconds, for each call of `insist`.
 */
const patience = 15_000;

/** The engine of Safari, led by the protocol that every browser's driver speaks. */
export class WebKit {
  private readonly address: string;
  private readonly driver: ChildProcess;
  private session = '';

  private constructor(address: string, driver: ChildProcess) {
    this.address = address;
    this.driver = driver;
  }

  static async open(): Promise<WebKit> {
    const port = await freePort();
    const display = findProgram(['xvfb-run']);
    const driver = findProgram(['WebKitWebDriver']);
    if (!display || !driver) throw new Error('WebKitWebDriver or xvfb-run is missing');
    // `-a` lets xvfb-run look for a free display number, so several runs can live side by side.
    const screen = ['-a', '-s', '-screen 0 1280x1024x24', driver, `--port=${port}`];
    // `detached` makes the child the leader of a process group, which `close` needs to end the
    // whole group at once.
    const browser = new WebKit(`http://127.0.0.1:${port}`, spawn(display, screen, { stdio: 'ignore', detached: true }));
    const options = { binary: miniBrowser, args: ['--automation'] };
    const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': options } };
    // The driver has only just been started and may not listen yet. Until it does, `fetch` fails
    // and the request is repeated.
    const { sessionId } = await browser.insist('a session', () =>
      browser.ask<{ sessionId: string }>('POST', '/session', { capabilities }),
    );
    browser.session = `/session/${sessionId}`;
    await browser.ask('POST', `${browser.session}/window/rect`, { width: 390, height: 844 });
    return browser;
  }

  async goto(url: string): Promise<void> {
    await this.ask('POST', `${this.session}/url`, { url });
  }

  /**
   * The script is the body of a function: it needs `return` to give a value and finds its
   * arguments in `arguments`. If it returns a promise, the answer waits for it; if it throws,
   * `ask` throws.
   */
  run<Value = unknown>(script: string, ...args: unknown[]): Promise<Value> {
    return this.ask('POST', `${this.session}/execute/sync`, { script, args });
  }

  /** The first visible element of a selector that holds a text. */
  see(selector: string, text = ''): Promise<object> {
    const script = `return [...document.querySelectorAll(arguments[0])].find((element) =>
      element.checkVisibility() && element.getBoundingClientRect().width && element.textContent.includes(arguments[1]))`;
    return this.insist(`${selector} ${text}`, async () => {
      const element = await this.run<object | null>(script, selector, text);
      // Thrown so that `insist` looks again; without a match the script yields null.
      if (!element) throw new Error('not there');
      return element;
    });
  }

  /** Once it rests: what still slides in would be hit beside. */
  async tap(selector: string, text = ''): Promise<void> {
    const placeOf = (element: object) =>
      this.run<string>('return JSON.stringify(arguments[0].getBoundingClientRect())', element);
    await this.insist(`a tap on ${selector} ${text}`, async () => {
      const element = await this.see(selector, text);
      const before = await placeOf(element);
      // The place is compared as text before and after 100 ms. Any difference throws, and the next
      // try looks the element up afresh.
      await wait(100);
      if ((await placeOf(element)) !== before) throw new Error('moves');
      await this.ask('POST', `${this.session}/element/${idOf(element)}/click`, {});
    });
  }

  async write(selector: string, text: string): Promise<void> {
    await this.ask('POST', `${this.session}/element/${idOf(await this.see(selector))}/value`, { text });
  }

  /** A picture of what stands there, as PNG. */
  async picture(): Promise<Buffer> {
    return Buffer.from(await this.ask<string>('GET', `${this.session}/screenshot`), 'base64');
  }

  async close(): Promise<void> {
    // A session that is already gone must not keep the processes from being ended.
    await this.ask('DELETE', this.session).catch(() => undefined);
    // A negative id addresses the whole process group, so the driver behind xvfb-run ends too.
    if (this.driver.pid) process.kill(-this.driver.pid);
  }

  /** Pages take their time; a step fails with what it was waiting for. */
  async insist<Value>(what: string, step: () => Promise<Value>): Promise<Value> {
    const end = Date.now() + patience;
    for (;;) {
      try {
        return await step();
      } catch (reason) {
        // The time is checked only after a failure, so a step runs at least once, and one begun in
        // time may finish late.
        if (Date.now() > end) throw new Error(`${what}: ${String(reason)}`, { cause: reason });
        await wait(100);
      }
    }
  }

  private async ask<Value>(method: string, path: string, body?: object): Promise<Value> {
    const answer = await fetch(this.address + path, { method, ...(body && { body: JSON.stringify(body) }) });
    // Results and errors alike come wrapped in `value`; the status tells which of them it is.
    const { value } = (await answer.json()) as { value: Value & { error?: string; message?: string } };
    if (!answer.ok) throw new Error(`${value.error} ${value.message}`);
    return value;
  }
}

/** The journeys in Chromium have servers at the same time. */
async function freePort(): Promise<number> {
  // Port 0 lets the system choose. The server is closed again before the number is returned, since
  // the driver has to listen there itself.
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  await once(server, 'close');
  return port;
}

const idOf = (element: object) => (element as Record<string, string>)[elementKey];
