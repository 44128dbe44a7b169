import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import type { MockInstance } from 'vitest';
import { storage } from '../utils/storage';
import { CommonService, type GotoDetailConfig, type QueryParams } from './common.service';
import { SharePort } from './platform/share.port';

const nav = {
  navigateForward: vi.fn((address: string, { queryParams }: { queryParams?: Record<string, string> }) => {
    location.hash = `${address}?${new URLSearchParams(queryParams).toString()}`;
    return Promise.resolve(true);
  }),
  navigateRoot: vi.fn(),
  pop: vi.fn(() => Promise.resolve(true)),
};
const sharePort = { share: vi.fn() };
const phones = { android: 'Mozilla/5.0 (Linux; Android 15)', iphone: 'Mozilla/5.0 (iPhone; CPU iPhone OS 19_0)' };
let common: CommonService;
let openLogin: MockInstance<() => void>;

beforeEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
  location.hash = '';
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: NavController, useValue: nav },
      { provide: SharePort, useValue: sharePort },
    ],
  });
  common = TestBed.inject(CommonService);
  openLogin = vi.spyOn(common, 'openLoginPage').mockImplementation(() => undefined);
});
afterEach(() => vi.unstubAllGlobals());

const opened = () => nav.navigateForward.mock.calls as [string, { queryParams?: object }][];

/** A host application that frames the client and keeps what it is told. */
function hostOn(phone: keyof typeof phones) {
  const told: unknown[] = [];
  const keep = (message: unknown) => told.push(message);
  storage.write('URL_PARAMS', { mode: 'multiple' });
  vi.stubGlobal('navigator', { userAgent: phones[phone] });
  if (phone === 'iphone') vi.stubGlobal('webkit', { messageHandlers: { gotoDetail: { postMessage: keep } } });
  return { told, keep };
}

describe('gotoDetail', () => {
  it('asks for a login instead of opening what needs one', () => {
    common.gotoDetail('chat', null, { needlogin: true });
    expect([opened().length, openLogin.mock.calls.length]).toEqual([0, 1]);
    storage.write('token', 'mine');
    common.gotoDetail('chat', null, { needlogin: true });
    expect([opened().length, openLogin.mock.calls.length]).toEqual([1, 1]);
  });

  it.each([
    ['a page that lies below', '', ['topic?A', 'post?1', 'topic?A'], ['/topic', '/post', '/topic;v=2']],
    ['the page that the client started on', '#/topic;v=2?n=A', ['topic?B', 'topic?A'], ['/topic;v=3', '/topic;v=4']],
    ['a page once for two quick taps', '', ['topic?A', 'topic?A'], ['/topic']],
    [
      'a tab, which is there once',
      '#/post',
      ['tabs/home?1', 'post?1', 'tabs/home?1'],
      ['/tabs/home', '/post;v=2', '/tabs/home'],
    ],
  ])('opens %s', async (_case, start, taps, addresses) => {
    location.hash = start;
    for (const tap of taps) {
      const [path = '', n = ''] = tap.split('?');
      common.gotoDetail(path, { n });
      await Promise.resolve();
    }
    expect(opened().map(([address]) => address)).toEqual(addresses);
  });

  it('leaves no paid order behind in a host application, which opens views above the present one', () => {
    const { told } = hostOn('iphone');
    common.gotoDetail('question/1', null, { instead: { below: 0 } });
    expect([told, opened().length]).toEqual([[], 1]);
  });

  const request = (url: string, title = '', config = { fullscreen: false, loading: false }) => ({
    url,
    params: { title },
    config,
  });
  it.each<[string, QueryParams | null, GotoDetailConfig, object]>([
    ['a/b', { id: 3 }, { name: 'B' }, request(`https://${location.host}/#a/b?id=3`, 'B')],
    [
      'a',
      null,
      { fullscreen: true },
      request(`https://${location.host}/#a?`, '', { fullscreen: true, loading: false }),
    ],
    ['c', null, {}, request(`https://${location.host}/#c?`)],
    ['https://c.cn/d', { id: 3 }, { fullpath: true }, request('https://c.cn/d')],
  ])('hands %s to the host application, once for two quick taps', (path, query, config, expected) => {
    let now = 0;
    const clock = vi.spyOn(Date, 'now').mockImplementation(() => now);
    const tapTwice = () => {
      now += 1000;
      common.gotoDetail(path, query, config);
      common.gotoDetail(path, query, config);
    };
    const iphone = hostOn('iphone');
    tapTwice();
    const android = hostOn('android');
    vi.stubGlobal('gotoDetail', { gotoDetail: android.keep });
    tapTwice();
    vi.stubGlobal('android', { gotoDetail: android.keep });
    tapTwice();
    clock.mockRestore();
    expect(iphone.told).toEqual([expected]);
    expect(android.told).toEqual([JSON.stringify(expected), JSON.stringify(expected)]);
    expect(opened()).toEqual([]);
  });

  it('opens the page itself where no host listens', () => {
    hostOn('android');
    common.gotoDetail('a');
    expect(opened()).toHaveLength(1);
  });

  it('closes itself what it has opened inside of a host, and lets the host close the rest', async () => {
    const { told, keep } = hostOn('android');
    vi.stubGlobal('android', { gotoDetail: keep, gotoBack: keep });
    common.gotoDetail('a', null, { inside: true });
    common.gotoBack();
    await vi.waitFor(() => expect(nav.pop).toHaveBeenCalledOnce());
    expect([opened().length, told]).toEqual([1, []]);
    nav.pop.mockResolvedValueOnce(false);
    common.gotoBack();
    await vi.waitFor(() => expect(told).toEqual(['{}']));
    expect(nav.navigateRoot).not.toHaveBeenCalled();
  });
});

it('asks a host application for one login when several requests learn that it has expired', () => {
  const { told, keep } = hostOn('android');
  vi.stubGlobal('android', { gotoDetail: keep });
  storage.change('URL_PARAMS', { phone_number: '13800138001' });
  openLogin.mockRestore();
  common.openLoginPage();
  common.openLoginPage();
  expect(told).toEqual([expect.stringContaining('#ucenter/authoriza?')]);
});

it.each([
  ['a title', '<p>words</p>', 'a title'],
  ['0', '<p>one &amp; two, three, four</p>', 'one & two, t'],
  ['', '涨👩‍👩‍👧涨涨涨涨涨涨涨涨涨涨涨涨', '涨👩‍👩‍👧涨涨涨涨涨涨涨涨涨涨'],
  ['0', '<img src="/a.png">', '何知夏的帖子'],
])('shares "%s" with the text %s', (title, content, text) => {
  common.share(title, content, 'https://v.cn/1', '何知夏');
  expect(sharePort.share).toHaveBeenCalledWith({ title: 'Vantorelle', text, url: 'https://v.cn/1' });
});

it('quotes an item without a title by its first words', () => {
  storage.write('token', 'mine');
  const content = '<p>一二三四五六七八九十一二三😀五</p>';
  common.inAppShare({ id: '7', title: '0', content, group_list: [{ id: '1', name: 'g' }] }, 'community_article');
  expect(opened()[0]?.[1].queryParams).toEqual({
    id: '7',
    title: encodeURIComponent('一二三四五六七八九十一二三😀...'),
    quote_module: 'community_article',
    image: '',
    group: '{"id":"1","name":"g"}',
  });
});
