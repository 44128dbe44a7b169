import { Component, computed, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { LiveCourse } from '../../../../../contract/live/course';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { isStreaming } from '../../../components/live/live-courses';
import { hasRealTime } from '../../../components/live/rtc-engine';
import { browserCode } from '../../../components/live/rtc-support';
import { copyText } from '../../../utils/copy-text';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { sendToHost } from '../../../service/platform/host-bridge';
import { whenColumnsMove } from '../../../service/shown-columns';

const testRoom = '324324';
const [title, text] = ['Vantorelle', '这是一个测试'];

/** A small picture to hand to a host application. */
function drawn(): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 240, height: 240 });
  const paper = canvas.getContext('2d');
  if (paper) {
    paper.fillStyle = getComputedStyle(document.body).getPropertyValue('--vt-accent-fill');
    paper.fillRect(0, 0, 240, 240);
  }
  return canvas.toDataURL('image/png');
}

/** Its system, its browser and the browser's version. */
function device(): string[] {
  const [system = ''] = /Android|iPhone|iPad|Windows|Mac OS X|Linux/.exec(navigator.userAgent) ?? [];
  const [, browser = '', version = ''] = /(Edg|Firefox|CriOS|Chrome|Version)\/([\d.]+)/.exec(navigator.userAgent) ?? [];
  return [system, browser, version];
}

/** For developers: whether this device can speak in live rooms, copy, and use what a host application offers. */
@Component({
  selector: 'app-webrtc',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header id="testheader"><app-page-bar title="webrtc" /></ion-header>
    <ion-content>
      <section class="sect">
        <p>{{ msg }}</p>
        <p>当前复制权限：{{ testCopyTest() }}</p>
        <div class="trials">
          @for (trial of trials; track trial.name) {
            <button type="button" class="btn soft" (click)="trial.run()">{{ trial.name }}</button>
          }
        </div>
        <input #field id="testUrlInput" class="aside" readonly tabindex="-1" aria-hidden="true" value="testtesttest" />
      </section>
      <div class="group">
        @for (course of items_living(); track course.id) {
          <button type="button" class="cell" (click)="gotoDetail(course)">
            <span class="grow cut">{{ course.title }}</span>
            <span class="state-of">{{ course.push_status || '-' }}</span>
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .trials {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 12px;
    }
    .aside {
      position: fixed;
      left: -1000px;
    }
  `,
})
export class WebrtcPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly pageIndex = input<number>();

  protected readonly msg = hasRealTime()
    ? `支持RTC(纯音频):${[browserCode(navigator.userAgent) === 1, ...device()].join('/')}`
    : '不支持RTC(纯音频)';
  protected readonly testCopyTest = signal('');
  protected readonly items_living = signal<LiveCourse[]>([]);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly input = computed(() => this.field().nativeElement);

  protected readonly trials = [
    { name: 'testCopy', run: () => void this.testCopy() },
    { name: 'testCopyOld', run: () => this.testCopyOld() },
    { name: 'getRtcToken', run: () => this.getRtcToken() },
    { name: 'share', run: () => sendToHost('share', { title, text, url: location.origin, images: [drawn()] }) },
    { name: 'download', run: () => sendToHost('download', { url: '', data: drawn(), type: 'image' }) },
    { name: 'shareAndroid', run: () => this.common.share(title, text, location.origin, '测试用户') },
    { name: 'gotoBack', run: () => this.common.gotoBack(undefined, { animationDirection: 'back' }) },
  ];

  constructor() {
    whenColumnsMove(this.pageIndex, (isShown) => isShown && this.load());
  }

  protected gotoDetail({ id, rid, btime, etime, push_status }: LiveCourse): void {
    const isOn = isStreaming({ btime, etime }) === 0 || push_status === 'pushing';
    if (isOn) {
      this.common.gotoDetail(
        `education/live/live-room/${rid}`,
        { isRTC: true },
        { needlogin: false, fullscreen: true },
      );
    } else this.common.gotoDetail(`education/live/detail/${id}`, { isRTC: true });
  }

  private load(): void {
    this.http.post('?route=live/course/get', { page: 1, pageSize: 20, living: 1 }).subscribe(({ errcode, data }) => {
      if (errcode === '0' && data) this.items_living.set(data);
    });
  }

  private async testCopy(): Promise<void> {
    const permission = navigator.permissions?.query({ name: 'clipboard-read' as PermissionName });
    permission?.then(({ state }) => this.testCopyTest.set(state)).catch(() => undefined);
    if (await copyText(Promise.resolve(String(new Date())), this.input())) this.common.openSuccessToast('复制成功');
  }

  private testCopyOld(): void {
    this.input().select();
    document.execCommand('copy');
  }

  private getRtcToken(): void {
    this.http.post('?route=live/ali_rtc/apply_rtc_token', { rid: testRoom }).subscribe();
  }
}
