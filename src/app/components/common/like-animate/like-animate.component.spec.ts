import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { LikeAnimateComponent } from './like-animate.component';

// The player wants a canvas as soon as it loads.
vi.mock('lottie-web/build/player/esm/lottie_light.min.js', () => ({ default: {} }));

let heart: ComponentFixture<LikeAnimateComponent>;
const shown = () => {
  heart.detectChanges();
  const element = heart.nativeElement as HTMLElement;
  if (element.querySelector('app-vector-animation')) return 'plays';
  return element.querySelector('.fill') ? 'filled' : 'outline';
};
const like = (isLike: boolean) => {
  heart.componentRef.setInput('isLike', isLike);
  return shown();
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  heart = TestBed.createComponent(LikeAnimateComponent);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('plays a like that comes, not one that was there', () => {
  expect(like(true)).toBe('filled');
  expect(like(false)).toBe('outline');
  expect(like(true)).toBe('plays');
  vi.advanceTimersByTime(2000);
  expect(shown()).toBe('filled');
});

it('asks its host before it plays', () => {
  heart.componentRef.setInput('isShowAnimate', false);
  expect(like(false)).toBe('outline');
  expect(like(true)).toBe('filled');
});
