/*
 * Runs the real editor in the page's document and compares the markup, positions and events that
 * come out of it. Each test builds its own editor through one helper, and the document is emptied
 * afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { type PastedPicture, RichEditorComponent } from './rich-editor.component';

/**
 * Waiting until it is stable lets the effect that shows `body` run before a test reads or changes
 * the text.
 */
async function editorOf(body: string): Promise<RichEditorComponent> {
  const editor = TestBed.createComponent(RichEditorComponent);
  editor.componentRef.setInput('body', body);
  document.body.append(editor.nativeElement as HTMLElement);
  await editor.whenStable();
  return editor.componentInstance;
}
beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));
afterEach(() => document.body.replaceChildren());

it.each([
  '<p><br></p>',
  '<h1>标题</h1><p style="text-align: center;"><strong>多头</strong>  没有追价 </p><blockquote>引用</blockquote>',
  '<ol><li data-list="bullet">一</li><li data-list="ordered">二</li></ol>',
  '<p>早[12] 看[涨] </p>',
  '<p>前<img src="https://a.test/1.png">后</p><img class="content_img" src="https://a.test/2.png"><p>完</p>',
])('gives back a draft as it was stored: %s', async (body) => {
  expect((await editorOf(body)).html()).toBe(body);
});

const picture = '<img class="content_img" src="https://a.test/2.png">';
const line = '<p><br></p>';

// Dividing a line at its end already leaves an empty rest, which counts as the free line: the last
// case therefore gets one, not two.
it.each([
  ['', 0, picture + line],
  ['<p>多头</p>', 0, `${picture}${line}<p>多头</p>`],
  ['<p>多头</p>', 1, `<p>多</p>${picture}${line}<p>头</p>`],
  ['<p>多头</p><p>空头</p>', 2, `<p>多头</p>${picture}${line}<p>空头</p>`],
])('puts a picture into "%s" at %d, with one free line behind it', async (body, index, result) => {
  const editor = await editorOf(body);
  editor.insertEmbed(index, 'contentImg', { src: 'https://a.test/2.png' }, 1);
  expect(editor.html()).toBe(result);
});

it('lets a typed "@" give way to the names, and another character stand', async () => {
  const editor = await editorOf('<p>早@晚#</p>');
  // The "@" at 1 goes and four letters come in from there, so the first ends at 5. Before 7 stands
  // "#", which stays, and four letters end at 11.
  expect([editor.insertText(2, '@唐小满', '@'), editor.insertText(7, '@陆一鸣', '@')]).toEqual([5, 11]);
  expect(editor.text()).toBe('早@唐小满晚#@陆一鸣\n');
});

it('keeps a place while words come before it, and takes pictures of other programs out to be uploaded', async () => {
  const editor = await editorOf('<p>多头</p>');
  const pasted = vi.fn<(picture: PastedPicture) => void>();
  editor.pasted.subscribe(pasted);
  const place = editor.hold(1);
  editor.insertEmbed(2, 'image', 'data:image/png;base64,iVBORw0=');
  // Names a file of another machine: it is taken out as well, but there is nothing to upload, so
  // `pasted` stays silent.
  editor.insertEmbed(2, 'image', 'file:///C:/1.png');
  editor.insertText(0, '早盘');
  expect(editor.html()).toBe('<p>早盘多头</p>');
  // Two letters at the start move the held place from 1 to 3 and the picture's from 2 to 4. The
  // eight base64 characters, one of them padding, make 5 bytes.
  expect([place.index, pasted.mock.calls.map(([{ file, place }]) => [file.type, file.size, place.index])]).toEqual([
    3,
    [['image/png', 5, 4]],
  ]);
});
