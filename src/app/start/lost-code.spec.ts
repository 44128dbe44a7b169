import { TestBed } from '@angular/core/testing';
import { CommonService } from '../service/common.service';
import { tellOfLostCode } from './lost-code';

const common = { getLangByPath: (key: string) => key, openErrToast: vi.fn(), openOffer: vi.fn() };
const page = (main: string) => `<!doctype html><script src="${main}" type="module"></script>`;
const lost = new TypeError('Failed to fetch dynamically imported module: chunk.js');

beforeAll(() => {
  document.head.innerHTML = page('main-OLD.js');
  TestBed.configureTestingModule({ providers: [{ provide: CommonService, useValue: common }] });
  TestBed.runInInjectionContext(tellOfLostCode);
});
afterAll(() => vi.unstubAllGlobals());

it.each([
  ['a fault of ours', new TypeError('x is undefined'), page('main-NEW.js'), 0, 0],
  ['a lost line', lost, undefined, 1, 0],
  ['the page of a hotel', lost, '<h1>Welcome</h1>', 1, 0],
  ['a file that got lost on its way', lost, page('main-OLD.js'), 1, 0],
  ['a new version', lost, page('main-NEW.js'), 0, 1],
])('tells of %s what it is', async (_case, reason, answer, toasts, offers) => {
  vi.clearAllMocks();
  vi.stubGlobal('fetch', () => (answer ? Promise.resolve(new Response(answer)) : Promise.reject(new TypeError())));
  dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }));
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([common.openErrToast, common.openOffer].map(({ mock }) => mock.calls.length)).toEqual([toasts, offers]);
});
