import { EditorHeights } from './editor-heights';

function showPage(height: number, visible: number): void {
  vi.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(height);
  vi.stubGlobal('visualViewport', { height: visible });
  vi.stubGlobal('scrollTo', () => undefined);
}
beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it.each([
  ['an iPhone', true, [644, 308, 335]],
  ['other phones', false, [582, 582, 0]],
])('makes room for the keyboard of %s', (_phone, isIos, [rest, height, lifted]) => {
  showPage(844, 508);
  const heights = new EditorHeights(isIos);
  expect(heights.editorHeight()).toBe(rest);
  heights.onFocus();
  vi.advanceTimersByTime(300);
  expect([heights.editorHeight(), heights.commonBarHeight()]).toEqual([height, lifted]);
  heights.onBlur();
  expect([heights.editorHeight(), heights.commonBarHeight()]).toEqual([rest, 0]);
});
