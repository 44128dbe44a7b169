/*
 * Renders articles through the real component and checks what it does to their markup afterwards:
 * sound, colours, tables and pictures. Each test goes through one helper, which attaches the
 * element to the document and waits until rendering has settled.
 */
import { TestBed } from '@angular/core/testing';
import { ReadingComponent } from './reading.component';

/**
 * Shared by the whole file and not reset between tests: the last one compares the full list of
 * calls, so a picture tapped in an earlier test would break it.
 */
const opened = vi.fn();

async function read(content: string): Promise<HTMLElement> {
  const reading = TestBed.createComponent(ReadingComponent);
  reading.componentInstance.openPicture.subscribe(opened);
  reading.componentRef.setInput('content', content);
  // Colours are judged by computed styles, which need an element that is part of the document.
  document.body.append(reading.nativeElement as HTMLElement);
  await reading.whenStable();
  return reading.nativeElement as HTMLElement;
}
afterEach(() => document.body.replaceChildren());

it('starts no sound by itself', async () => {
  const text = await read('<audio autoplay src="/a.mp3"></audio>');
  expect(text.querySelector('audio')?.autoplay).toBe(false);
});

it.each([
  ['color: #000', 'pale-by-night'],
  ['color: rgb(255, 255, 255)', 'pale-by-day'],
  ['color: #d03030', ''],
  ['background-color: #ffffff', 'pale-by-night'],
  ['text-align: center', ''],
])('takes the colour of the page where "%s" could not be read', async (style, mark) => {
  const text = await read(`<p style="${style}">涨</p>`);
  expect(text.querySelector('p')?.className).toBe(mark);
});

it('lets wide tables scroll, keeps boxes for pictures, and opens the tapped one', async () => {
  const row = (columns: number) => `<table><tr>${'<td>1</td>'.repeat(columns)}</tr></table>`;
  // Four columns still fit, so the first table keeps its parent; six get a scrolling frame.
  const text = await read(`${row(4)}${row(6)}<img src="/a.jpg"><p>[3]<img src="/b.jpg"></p>`);
  expect([...text.querySelectorAll('table')].map(({ parentElement }) => parentElement?.className)).toEqual([
    'read',
    'wide',
  ]);
  const picture = text.querySelector<HTMLElement>('img[src="/b.jpg"]');
  expect(picture?.style.aspectRatio).toBe('3 / 2');
  text.querySelector<HTMLElement>('.faceimg-small')?.click();
  picture?.click();
  const pictures = ['/a.jpg', '/b.jpg'].map((path) => location.origin + path);
  expect(opened.mock.calls).toEqual([[{ pictures, index: 1 }]]);
});
