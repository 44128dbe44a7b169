import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

/** Elements that could act in the reader's name or reach out of the post. */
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

DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  // Without any `alt` a screen reader reads the address of a picture aloud.
  if (element.localName === 'img' && !element.hasAttribute('alt')) element.setAttribute('alt', '');
  // Links of a text open outside, never in the client's own view.
  // Maps and drawings have links as well.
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
    const clean = DOMPurify.sanitize(html ?? '', { FORBID_TAGS: forbidden });
    return this.sanitizer.bypassSecurityTrustHtml(clean);
  }
}
