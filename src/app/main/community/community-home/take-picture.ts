import { circumstances } from '../../../utils/last-picture';
import { nextTask } from '../../../utils/next-task';
import { storage } from '../../../utils/storage';

/** In the picture the toolkit's elements are plain ones. These lines lay them out, and hold still what moves. */
const plainToolkit = `
ion-app,ion-router-outlet{display:block;position:absolute;inset:0}
ion-content{display:block;position:relative;flex:1;overflow:hidden;background:var(--ion-background-color)}
*{animation:none!important;transition:none!important}
[data-tapped]{opacity:.5}`;
const leftOut = 'ion-menu,ion-refresher,ion-toast,app-overlays';
const rulesAtOnce = 100;

/** What stands on the screen, in a document of its own where nothing loads, runs or changes. */
function copyScreen(): Document {
  const copy = document.implementation.createHTMLDocument();
  const { documentElement: root, body } = document;
  copy.documentElement.className = root.className;
  copy.body.className = body.className;
  // A frame knows nothing of the phone's edges.
  for (const edge of ['--ion-safe-area-top', '--ion-safe-area-bottom'])
    copy.documentElement.style.setProperty(edge, getComputedStyle(root).getPropertyValue(edge));

  const app = copy.importNode(document.querySelector('app-root') as HTMLElement, true);
  const rowsOf = (of: ParentNode) => [...of.querySelectorAll('app-community app-list-row')];
  const isSeen = rowsOf(document).map((row) => row.getBoundingClientRect().top < innerHeight);
  rowsOf(app).forEach((row, index) => isSeen[index] || row.remove());
  app.querySelectorAll(leftOut).forEach((element) => element.remove());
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

/** Keeps a picture of the home tab for the next start: its HTML, with the styles that it uses. */
export async function takePicture(): Promise<void> {
  const taken = circumstances();
  const copy = copyScreen();
  const style = copy.createElement('style');
  for (const [index, rule] of rules().entries()) {
    if (index % rulesAtOnce === 0) await nextTask();
    if (isUsed(rule, copy)) style.append(rule.cssText);
  }
  style.append(plainToolkit);
  copy.head.append(style);
  const html = `<!doctype html>${copy.documentElement.outerHTML}`;
  if (taken === circumstances()) storage.write('last_picture', { circumstances: taken, html });
}
