import { Component, computed, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { completeAddress } from '../../components/share/addresses';
import { ZoomSlidesComponent } from '../../components/common/zoom-slides/zoom-slides.component';
import type { ChatPlace } from '../../service/chat/thread';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { storage } from '../../utils/storage';

interface Picture {
  image: string;
  /** Of its message. */
  id: string;
}

/** With fewer pictures before the one in view older ones are asked for. */
const askAhead = 3;
const page_size = '5';

/** The pictures of a conversation on the whole screen, one a slide; towards the oldest one others follow. */
@Component({
  selector: 'app-preview-multi-image',
  imports: [IconDirective, TranslatePipe, ZoomSlidesComponent],
  templateUrl: './preview-multi-image.page.html',
  styleUrl: './preview-multi-image.page.css',
  host: { '[class.leaving]': 'isLeaving()' },
})
export class PreviewMultiImagePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly list = input.required<readonly Picture[]>();
  readonly index = input(0);
  /** The list runs from the newest to the oldest. */
  readonly reverse = input(false);
  /** The conversation. */
  readonly place = input.required<Partial<ChatPlace>>();
  readonly showMenu = input(true);

  protected readonly imageList = signal<readonly Picture[]>([]);
  protected readonly addresses = computed(() => this.imageList().map(({ image }) => image));
  protected readonly tabActive = signal(0);
  protected readonly image = computed(() => this.imageList()[this.tabActive()]?.image ?? '');
  protected readonly isLeaving = signal(false);
  private readonly link = viewChild.required<ElementRef<HTMLAnchorElement>>('link');
  private noPrev = false;
  private isLoading = false;

  ngOnInit(): void {
    const list = this.list();
    this.imageList.set(this.reverse() ? list.toReversed() : list);
    this.show(this.reverse() ? list.length - this.index() - 1 : this.index());
  }

  protected show(position: number): void {
    this.tabActive.set(position);
    if (position < askAhead) void this.loadOlder();
  }

  protected close(): void {
    this.isLeaving.set(true);
    void this.common.closeModal();
  }

  protected save(): void {
    this.link().nativeElement.click();
  }

  protected async forward(): Promise<void> {
    const image = this.image();
    await this.common.closeModal();
    this.common.inAppShareImg(image);
  }

  protected share(): void {
    this.common.share('', '', completeAddress(this.image()), storage.read('userinfo')?.nickname ?? '');
  }

  private async loadOlder(): Promise<void> {
    const limit_id = this.imageList()[0]?.id;
    if (this.noPrev || this.isLoading || !limit_id) return;
    this.isLoading = true;
    const query = { ...this.place(), limit_id, images: '1', page_size, gt_lt: 'lt' };
    const answer = await firstValueFrom(this.http.post('?route=wchat/wmsg/get_wmsgs', query)).catch(() => undefined);
    this.isLoading = false;
    const older = (answer?.data ?? []).map(({ image, id }) => ({ image, id })).toReversed();
    this.noPrev = !older.length;
    if (!older.length) return;
    this.imageList.update((shown) => [...older, ...shown]);
    // Whoever has swiped on meanwhile stays where he is now.
    this.tabActive.update((position) => position + older.length);
  }
}
