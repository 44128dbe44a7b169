import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

/** Elements that could act in the reader's name, reach out of the post, or keep his phone busy. */
const forbidden = [
  'form',
  'input',
  'button',
  'textarea',
  'select',
  'iframe',
  'frame',
  'object',
  'embed',
  'style',
  'link',
];
/** A drawing can hold whatever is forbidden here. */
const hasDrawing = (address: string) => /data:image\/svg/i.test(address.replace(/\s/g, ''));

/**
 * Styles that texts need: colour and ground, letters, sides, sizes, and the lines of tables. Two dozen blurs or shadows in
 * one another would freeze a phone for minutes.
 */
const ofTexts =
  /^(color|background-color|font-|line-height|letter-spacing|word-|text-(?!shadow)|white-space|overflow-wrap|vertical-align|list-style-type|(min-|max-)?(width|height)|margin|padding|border(?!-image))/;

/** Of the editors, and of messages in chats: some other classes of the client would lay a text over the whole page. */
const ofEditors = /^(ql-|faceimg|(content_img|own-face|live-picture|holdfocus|at-span)$)/;
/** Columns and rows of one cell. A few hundred cells with thousands each would freeze a phone. */
const widestCell = 50;

function keepTextClasses({ classList }: Element): void {
  for (const name of [...classList]) if (!ofEditors.test(name)) classList.remove(name);
}

function keepTextStyles({ style }: HTMLElement): void {
  for (const name of [...style]) if (!ofTexts.test(name)) style.removeProperty(name);
}

DOMPurify.addHook('uponSanitizeAttribute', (_element, attribute) => {
  if (['src', 'srcset', 'href', 'xlink:href'].includes(attribute.attrName) && hasDrawing(attribute.attrValue))
    attribute.keepAttr = false;
});
DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  if (element.hasAttribute('style')) keepTextStyles(element as HTMLElement);
  keepTextClasses(element);
  for (const span of ['colspan', 'rowspan'])
    if (parseInt(element.getAttribute(span) ?? '') > widestCell) element.removeAttribute(span);
  // Without any `alt` a screen reader reads the address of a picture aloud.
  if (element.localName === 'img' && !element.hasAttribute('alt')) element.setAttribute('alt', '');
  // Links of a text open outside, never in the client's own view; maps have links as well.
  if (!['a', 'area'].includes(element.localName)) return;
  element.setAttribute('target', '_blank');
  element.setAttribute('rel', 'noopener noreferrer');
});

/**
 * HTML of the server or of users, as markup. The framework's own cleaner would drop every inline style, so this one
 * cleans first. It stands last, after every other change to the text.
 */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    // No drawings: patterns, masks and clips that use one another would freeze a phone for ever.
    const clean = DOMPurify.sanitize(html ?? '', { FORBID_TAGS: forbidden, USE_PROFILES: { html: true } });
    return this.sanitizer.bypassSecurityTrustHtml(clean);
  }
}
