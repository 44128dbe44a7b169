import { globSync, readFileSync } from 'node:fs';

const client = new URL('../src/app/', import.meta.url);
const read = (file: string) => readFileSync(new URL(file, client), 'utf8');

const insertions = /\$\{(?:[^{}]|\{[^{}]*\})*\}/g;
const wordsOf = (address: string) => address.replace(insertions, ':any').split('/').filter(Boolean);
/** ":id" of a route and what the code inserts match any word. */
const isSame = (one = '', other = '') => one === other || one.startsWith(':') || other.startsWith(':');

/** What the routes files name: the tabs stand below their shell, all others are written whole. */
function knownPages(): string[][] {
  const named = (text: string) => [...text.matchAll(/path: '([^']+)'/g)].map(([, path = '']) => path);
  const [shell = '', tabs = ''] = read('app.routes.ts').split('children:');
  const areas = globSync('main/*/*.routes.ts', { cwd: client }).flatMap((file) => named(read(file)));
  return [...named(shell), ...named(tabs).map((tab) => `tabs/${tab}`), ...areas].map(wordsOf);
}

const literal = /(['"`])\/?([a-z](?:[\w./:-]|\$\{(?:[^{}]|\{[^{}]*\})*\})*)(?:\?[^'"`]*)?\1/gi;
const opener = /(?:\b(?:goto(?:Detail|Back)|navigate\w*)\(\s*\[?|routerLink\]?="\[?)$/;

/** Addresses in a text of the client that no route knows: the router would silently open the home tab. */
export function unknownAddresses(text: string, pages = knownPages()): string[] {
  return [...text.matchAll(literal)].flatMap(({ 2: address = '', index }) => {
    const words = wordsOf(address);
    const isOpened = opener.test(text.slice(Math.max(0, index - 60), index));
    // Words with an underscore belong to operations of the API, and so does whatever names a type.
    const isOperation = /_/.test(address.replace(insertions, '')) || text[index - 1] === '<';
    const isAddress = words.length > 1 && !isOperation && pages.some(([area]) => area === words[0]);
    // 'tabs/ucenter/user-home/' + uid, and lists of beginnings.
    const mayGoOn = !isOpened || address.endsWith('/');
    const isKnown = pages.some(
      (page) =>
        (mayGoOn ? page.length >= words.length : page.length === words.length) &&
        words.every((word, place) => isSame(word, page[place])),
    );
    return (isOpened || isAddress) && !isKnown ? [address] : [];
  });
}

/** One line for each unknown address in the client's code. */
export function addressFaults(): string[] {
  const pages = knownPages();
  const files = globSync('**/*.{ts,html}', { cwd: client }).filter((file) => !/\.(spec|routes)\.ts$/.test(file));
  return files.flatMap((file) =>
    unknownAddresses(read(file), pages).map((address) => `src/app/${file}: no route knows "${address}"`),
  );
}
