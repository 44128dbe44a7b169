import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Room } from './room';

const batchAfter = 1000;
const stays = 1500;
const colours = ['yellow', 'green', 'pink', 'orange'];

/** Hearts that rise where the viewer taps. The taps of one run go to the server together. */
@Component({
  selector: 'app-hearts',
  template: '',
  host: { class: 'hearts', 'aria-hidden': 'true' },
  styles: ':host { width: 110px; height: 322px; overflow: hidden; }',
})
export class HeartsComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly layer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly room = inject(Room);
  private addNum = 0;
  private batch?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.send());
  }

  addHot(): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    clearTimeout(this.batch);
    this.addNum++;
    this.rise();
    if (this.room.course()) this.batch = setTimeout(() => this.send(), batchAfter);
  }

  private send(): void {
    clearTimeout(this.batch);
    const arrangement_id = this.room.course()?.id;
    const num = this.addNum;
    if (!num || !arrangement_id) return;
    this.addNum = 0;
    this.http.post('?route=live/reputation/add', { arrangement_id, num }).subscribe({ error: () => undefined });
  }

  /** A plain element: nothing is drawn anew for it. */
  private rise(): void {
    const heart = new Image(32, 32);
    const colour = colours[Math.floor(Math.random() / 0.2)] ?? 'blue';
    heart.src = `assets/icon/heart-${colour}.svg`;
    heart.style.cssText = 'top: 0; left: 0;';
    const at = (x: number, y: number, scale: number) => `translate(${x}px, ${y}px) scale(${scale})`;
    const end = { x: 70 * Math.random(), y: 20 * Math.random() };
    const start = { x: 10 * (Math.random() - 0.5) + 35, y: 290 - 10 * Math.random() };
    const flight = [
      { transform: at(start.x, start.y, 0.5), opacity: 0 },
      { transform: at(start.x, start.y - 30, 1), opacity: 1, offset: 0.15 },
      { transform: at(end.x, (start.y + end.y) / 2, 1), opacity: 0.9, offset: 0.6 },
      { transform: at(end.x, end.y, 0.8), opacity: 0 },
    ];
    this.layer.append(heart);
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    heart.animate(
      isCalm
        ? [
            { opacity: 1, transform: at(35, 250, 1) },
            { opacity: 0, transform: at(35, 250, 1) },
          ]
        : flight,
      {
        duration: stays + 1000 * Math.random(),
        easing: 'ease-out',
      },
    );
    setTimeout(() => heart.remove(), stays);
  }
}
