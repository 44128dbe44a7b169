import {
  afterRenderEffect,
  Component,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { FaceChangePipe } from '../../pipes/face-change.pipe';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { quietWhenLeft } from '../../utils/quiet-when-left';
import { type Linked, NameLinks } from '../community/face-text/name-links';
import { markColours } from './readable';

/** Columns that fit beside one another on a phone. */
const columnsThatFit = 4;
/** Height by width of pictures that have been seen, so that they keep their box the next time. */
const ratios = new Map<string, string>();

/** A long article as its author laid it out: in the page's own letters, and unable to leave its place. */
@Component({
  selector: 'app-reading',
  imports: [FaceChangePipe, SafeHtmlPipe],
  template: `<div class="read" [innerHTML]="content() | faceChange: 'small' | safeHtml"></div>`,
  styleUrl: './reading.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { '(click)': 'onTap($event)' },
})
export class ReadingComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly content = input.required<string>();
  /** Names in a post's text that lead somewhere. */
  readonly linked = input<Linked>();
  private readonly injector = inject(Injector);
  /** A picture was tapped. */
  readonly openPicture = output<{ pictures: string[]; index: number }>();

  constructor() {
    quietWhenLeft();
    afterRenderEffect(() => {
      this.content();
      const linked = this.linked();
      if (linked) this.injector.get(NameLinks).link(this.element, linked);
      this.pictures().forEach(keepBox);
      this.element.querySelectorAll('table').forEach(letScroll);
      this.element.querySelectorAll('video, audio').forEach((sound) => sound.removeAttribute('autoplay'));
      markColours(this.element);
    });
  }

  protected onTap({ target }: Event): void {
    const pictures = this.pictures();
    const index = pictures.indexOf(target as HTMLImageElement);
    if (index >= 0 && !(target as Element).closest('a')) {
      this.openPicture.emit({ pictures: pictures.map(({ src }) => src), index });
    }
  }

  private pictures(): HTMLImageElement[] {
    return [...this.element.querySelectorAll('img')].filter((image) => !image.className.startsWith('faceimg'));
  }
}

function keepBox(picture: HTMLImageElement): void {
  if (picture.complete && picture.naturalWidth) return;
  picture.decoding = 'async';
  picture.style.aspectRatio = ratios.get(picture.src) ?? '3 / 2';
  picture.addEventListener(
    'load',
    () => {
      const ratio = `${picture.naturalWidth} / ${picture.naturalHeight}`;
      ratios.set(picture.src, ratio);
      picture.style.aspectRatio = ratio;
    },
    { once: true },
  );
}

function letScroll(table: HTMLTableElement): void {
  const columns = table.rows[0]?.cells.length ?? 0;
  if (columns <= columnsThatFit || table.parentElement?.className === 'wide') return;
  const frame = document.createElement('div');
  frame.className = 'wide';
  frame.style.setProperty('--columns', String(columns));
  table.replaceWith(frame);
  frame.append(table);
}
