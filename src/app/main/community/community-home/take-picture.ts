import { circumstances } from '../../../utils/last-picture';
import { nextTask } from '../../../utils/next-task';
import { storage } from '../../../utils/storage';

/**
 * In the picture the page and the toolkit's elements are plain ones of other names, which nothing brings to life. These
 * lines lay them out, and hold still what moves.
 */
const plainNames = `
was-html,was-body{display:block}
was-ion-app,was-ion-router-outlet{display:block;position:absolute;inset:0}
was-ion-content{display:block;position:relative;flex:1;overflow:hidden;background:var(--ion-background-color)}
*{animation:none!important;transition:none!important}
.tapped{opacity:.5}`;
const renameTags = (html: string) => html.replaceAll('<!---->', '').replace(/(<\/?)(?=html|body|ion-)/g, '$1was-');
const renameSelectors = (css: string) =>
  css.replace(/(?<![\w.#-])(?=(?:html|body|ion-[\w-]+)\b(?!-))/g, 'was-').replaceAll(':root', '[data-root]');
/** A drawn picture costs the browser a document of its own. It comes with the page and keeps its place until then. */
const drawings = 'img[src$=".svg"]';
const nothing = 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=';
const leftOut = 'ion-menu,ion-refresher,ion-toast,app-overlays';
const rulesAtOnce = 100;

/** Below the screen or to the right of it, where it holds nothing else in its place. */
function isBeyond(element: Element): boolean {
  const { top, left } = element.getBoundingClientRect();
  return top >= innerHeight || left >= innerWidth;
}

/** What stands on the screen, in a document of its own where nothing loads, runs or changes. */
function copyScreen(): Document {
  const copy = document.implementation.createHTMLDocument();
  const { documentElement: root, body } = document;
  copy.documentElement.className = root.className;
  copy.documentElement.dataset['root'] = '';
  copy.documentElement.inert = true;
  copy.body.className = body.className;

  const page = document.querySelector('app-root') as HTMLElement;
  const app = copy.importNode(page, true);
  const copies = [...app.querySelectorAll('*')];
  [...page.querySelectorAll('*')].forEach((element, index) => isBeyond(element) && copies[index]?.remove());
  app.querySelectorAll(leftOut).forEach((element) => element.remove());
  app.querySelectorAll(drawings).forEach((image) => image.setAttribute('src', nothing));
  copy.body.append(app);
  return copy;
}

/** Styles of other hosts can't be read, and are left out. What stands there twice counts where it stands last. */
function rules(): CSSRule[] {
  const sheets = [...document.styleSheets].filter(({ href }) => !href || new URL(href).origin === location.origin);
  const all = sheets.flatMap(({ cssRules }) => [...cssRules]).filter((rule) => !(rule instanceof CSSKeyframesRule));
  return [...new Map(all.toReversed().map((rule) => [rule.cssText, rule])).values()].reverse();
}

function isUsed(rule: CSSRule, copy: Document): boolean {
  if (!(rule instanceof CSSStyleRule)) return true;
  try {
    return !!copy.querySelector(rule.selectorText.replace(/::[\w-]+(\(.*?\))?/g, ''));
  } catch {
    return false;
  }
}

/** Of the many colours and sizes of the look, a screen needs a few. */
function withoutUnusedVariables(styles: string, html: string): string {
  const used = new Set([...(styles + html).matchAll(/var\((--[\w-]+)/g)].map(([, name]) => name));
  return styles.replace(/(--[\w-]+):[^;}]*;/g, (line, name: string) => (used.has(name) ? line : ''));
}

/** Keeps a picture of the home tab for the next start: its HTML, with the styles that it uses. */
export async function takePicture(): Promise<void> {
  const taken = circumstances();
  const copy = copyScreen();
  let style = '';
  for (const [index, rule] of rules().entries()) {
    if (index % rulesAtOnce === 0) await nextTask();
    if (isUsed(rule, copy)) style += rule.cssText;
  }
  const page = renameTags(copy.documentElement.outerHTML);
  const styles = withoutUnusedVariables(renameSelectors(style) + plainNames, page);
  const html = `<style>${styles}</style>${page}`;
  if (taken === circumstances()) storage.write('last_picture', { circumstances: taken, html });
}
