/*
 * Drives the comment bar through a host with two bars: the first is bound both ways and has
 * listeners for sending and liking, the second has none. `open` turns on fake timers, builds the
 * host, focuses the first bar and hands back lookups that run change detection before they query.
 * The tests act on the page or call the bar's handlers, then read the host's signals.
 */
import { Component, signal, viewChildren } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import type { CommentSelection } from '../../../service/posts/comments';
import { CommunityFooterInputComponent } from './community-footer-input.component';

@Component({
  imports: [CommunityFooterInputComponent],
  template: `
    <app-community-footer-input
      componentId="one"
      [data]="{ isLiked: false }"
      [(inputtext)]="text"
      [(selectedComment)]="answered"
      (doSend)="sent.push($event)"
      (doLike)="(0)"
    />
    <app-community-footer-input componentId="two" />
  `,
})
class HostComponent {
  readonly text = signal('');
  readonly answered = signal<CommentSelection | null>({ floorid: '3', data: { id: '3', nickname: '何知夏' } });
  readonly sent: string[] = [];
  readonly bars = viewChildren(CommunityFooterInputComponent);
}

function open() {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: CommonService,
        useValue: { getLangByPath: (key: string) => (key.endsWith('Author') ? '作者' : '回复') },
      },
    ],
  });
  const fixture = TestBed.createComponent(HostComponent);
  const element = fixture.nativeElement as HTMLElement;
  // An element outside the document can't take the focus.
  document.body.append(element);
  const host = fixture.componentInstance;
  const find = <Found extends HTMLElement>(selector: string) => (
    fixture.detectChanges(),
    element.querySelector<Found>(selector)
  );
  // Called for its change detection alone: it binds the inputs and runs `ngOnInit` before the
  // focus.
  find('textarea');
  host.bars()[0]?.doFocus();
  const field = () => find<HTMLTextAreaElement>('#oneinputId');
  // As long as the bar waits after folding before it forgets whom one answers.
  const later = () => (vi.advanceTimersByTime(500), fixture.detectChanges());
  return {
    host,
    find,
    field,
    later,
    bar: host.bars()[0] as unknown as { selectUser: (user: object) => void; selectEmoji: (face: object) => void },
  };
}
afterEach(() => {
  vi.useRealTimers();
  document.body.replaceChildren();
});

it('shows whom one answers until the empty bar is left', () => {
  const { host, find, field, later } = open();
  expect(field()?.placeholder).toBe('回复何知夏');
  // Only a cancelable event can show that it was prevented, and a prevented touch brings no click.
  const touch = new Event('touchstart', { cancelable: true });
  find('#onecontentCover')?.dispatchEvent(touch);
  expect(touch.defaultPrevented).toBe(false);
  find('#onecontentCover')?.click();
  later();
  expect([host.answered(), field()?.placeholder, find('#onecontentCover')]).toEqual([null, '回复作者', null]);
});

it('keeps whom one answers as long as there is a text', () => {
  const { host, find, later } = open();
  host.text.set('写到一半');
  find('#onecontentCover')?.click();
  later();
  expect(host.answered()).not.toBeNull();
  expect(find('.whom')?.textContent).toContain('何知夏');
});

// The face ` [12]` adds 5 characters, and only the length before it counts: 499 is under 500 and
// grows to 504, while 500 takes nothing more.
it.each([
  [499, 504],
  [500, 500],
])('after %i characters a face makes %i', (before, after) => {
  const { host, bar } = open();
  host.text.set('涨'.repeat(before));
  // Carries the host's text into the bar; `insert` would otherwise measure an empty one.
  TestBed.tick();
  bar.selectEmoji({ name: '12' });
  expect(host.text()).toHaveLength(after);
});

it('mentions a user once, and sends what stands there', () => {
  const { host, find, bar } = open();
  expect(find<HTMLButtonElement>('.btn')?.disabled).toBe(true);
  bar.selectUser({ nickname: '林和' });
  bar.selectUser({ nickname: '林和' });
  find('.btn')?.click();
  expect([host.sent, host.text()]).toEqual([[' @林和 '], '']);
});

// The `(doLike)` handler does nothing, yet it counts as a listener when `ngOnInit` reads
// `observed`.
it('shows the buttons that its host listens to', () => {
  const { find, host } = open();
  find('#onecontentCover')?.click();
  expect(find('app-like-animate')).not.toBeNull();
  expect(host.bars().map((bar) => bar.doCollect.observed || bar.inAppShare.observed)).toEqual([false, false]);
  expect(find('textarea ~ .tap, .write > .tap ~ .tap')).toBeNull();
});
