import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { storage } from '../utils/storage';
import { DateFormatPipe } from './date-format.pipe';
import { FaceChangePipe } from './face-change.pipe';
import { MyDateTimePipe } from './my-date-time.pipe';
import { MzqheadPipe } from './mzqhead.pipe';
import { SafeHtmlPipe } from './safe-html.pipe';

const host = location.origin;
const face = (number: number) => `<img class='faceimg' src='${host}/face/${number}.gif' alt='' />`;

describe('faceChange', () => {
  const change = (text: string, size?: string) => new FaceChangePipe().transform(text, size);

  it.each([
    ['[12] and [12]', `${face(12)} and ${face(12)}`],
    ['[0][80]', face(0) + face(80)],
    ['[81] [10日均线] [5月非农] [-1] [] [', '[81] [10日均线] [5月非农] [-1] [] ['],
    ['[大盘[3]', `[大盘${face(3)}`],
    ['<a href="/list?a[3]=$&">[3]</a>', `<a href="/list?a[3]=$&">${face(3)}</a>`],
    ["[1' onerror='alert(1)]", "[1' onerror='alert(1)]"],
  ])('%s', (text, html) => expect(change(text)).toBe(html));

  it('has soon read an article of tags without an end', () => {
    const text = '<a'.repeat(250_000);
    const begun = performance.now();
    expect(change(text)).toBe(text);
    expect(performance.now() - begun).toBeLessThan(1000);
  });

  it('takes a size and lets nobody out of its attribute', () => {
    expect(change('[3]', 'small')).toContain("class='faceimg-small'");
    expect(change('[3]', "x' onload='alert(1)")).not.toContain("' onload");
  });
});

it.each([
  ['<p style="color: red">a<img src="/b.png"></p>', '<p style="color: red">a<img src="/b.png" alt=""></p>'],
  ['<img src="x" onerror="alert(1)" alt="c">', '<img src="x" alt="c">'],
  ['a<script>alert(1)</script><style>*{}</style><iframe src="/"></iframe>b', 'ab'],
  ['<form action="/x"><input name="password">c</form>', 'c'],
  ['<a href="javascript:alert(1)">d</a>', '<a target="_blank" rel="noopener noreferrer">d</a>'],
  ['<a href="https://e.cn">e</a>', '<a href="https://e.cn" target="_blank" rel="noopener noreferrer">e</a>'],
  ['<svg><mask id="a"><rect mask="url(#a)"/></mask></svg><math><mi>f</mi></math>f', 'f'],
  ['<p style="filter: blur(99px); text-align: center">g</p>', '<p style="text-align: center;">g</p>'],
  ['<p style="box-shadow: 0 0 99px; text-shadow: 0 0 99px; position: fixed">h</p>', '<p style="">h</p>'],
  ['<p style="background: #ffeeaa url(/i.png)">i</p>', '<p style="background-color: rgb(255, 238, 170);">i</p>'],
  ['<p class="ion-page ql-align-center">j</p>', '<p class="ql-align-center">j</p>'],
  [
    '<table><tbody><tr><td colspan="2" rowspan="9999px">k</td></tr></tbody></table>',
    '<table><tbody><tr><td colspan="2">k</td></tr></tbody></table>',
  ],
  ['<img src="data:image/svg+xml,k">', '<img alt="">'],
  ['<img src="data:image/png;base64,iVBORw0K">', '<img src="data:image/png;base64,iVBORw0K" alt="">'],
])('safeHtml makes %s safe', (html, clean) => {
  const pipe = TestBed.runInInjectionContext(() => new SafeHtmlPipe());
  expect(TestBed.inject(DomSanitizer).sanitize(1, pipe.transform(html))).toBe(clean);
});

it('mzqhead knows when there is no picture, and asks for the size that is shown', () => {
  const address = (...parameters: Parameters<MzqheadPipe['transform']>) => new MzqheadPipe().transform(...parameters);
  const none = `${host}/vantorelle/upload/images/default_avatar.png?x-oss-process=image/crop,x_0,y_0,w_`;
  expect(address('')).toBe(`${none}200,h_200,g_center`);
  expect(address('0', 48, 36)).toBe(`${none}48,h_36,g_center`);
  expect(address('0', 'refresh')).toMatch(/h_200,g_center&vtt=\d+$/);
  expect(address('/a.png')).toBe('/a.png');
  expect(address('/a.png', 48, 48)).toBe('/a.png?x-oss-process=image/resize,limit_0,m_fill,w_48');
  expect(address('/a.svg', 48, 48)).toBe('/a.svg');
});

it('dateFormat writes a date, in English in its own way', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const pipe = TestBed.runInInjectionContext(() => new DateFormatPipe());
  const time = new Date(2027, 0, 6, 8, 5).getTime() / 1000;
  expect(pipe.transform(time)).toBe('2027-01-06');
  expect(pipe.transform(String(time), 'MM/dd hh:mm')).toBe('01/06 08:05');
  expect([0, '', null, 'soon'].map((value) => pipe.transform(value))).toEqual(['', '', '', '']);
  TestBed.inject(TranslateService).setTranslation('en_US', {});
  TestBed.inject(TranslateService).use('en_US');
  expect(pipe.transform(time, 'MM/dd hh:mm')).toBe('06 Jan 2027');
});

it('times on an open page follow when another language is chosen', async () => {
  @Component({ imports: [MyDateTimePipe], template: '{{ anHourAgo | myDateTime }}' })
  class RowComponent {
    protected readonly anHourAgo = Math.floor(Date.now() / 1000) - 4000;
  }
  const row = TestBed.createComponent(RowComponent);
  const words = () => (row.nativeElement as HTMLElement).textContent;
  await row.whenStable();
  expect(words()).toBe('1小时前');
  storage.change('setting', { lang: 'en_US' });
  await row.whenStable();
  expect(words()).toBe('1 hour ago');
  storage.remove('setting');
});
