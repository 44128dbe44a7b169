import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { type Post } from '../../../service/posts/post.service';

const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_180,h_180/quality,q_100';
const cellsOfCard = 3;
/** From here on a picture is a long one: the card cuts it. */
const longRatio = 3;

/** Height by width of single pictures, so that a card that is built again keeps its box. */
const ratios = new Map<string, number>();

/** Uploads may carry their size in their name. */
function namedRatio(address: string): number | undefined {
  const [, width, height] = /[-_](\d+)x(\d+)\.\w+$/.exec(address) ?? [];
  return Number(width) && Number(height) ? Number(height) / Number(width) : undefined;
}

/** The pictures of a post, or the cover of its video. */
@Component({
  selector: 'app-pictures',
  imports: [TranslatePipe],
  templateUrl: './pictures.component.html',
  styleUrl: './pictures.component.css',
  host: { '[class.pics]': '!isSingle()' },
})
export class PicturesComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<Post>();
  readonly images = input.required<readonly string[]>();
  /** The opened post shows every picture, a card the first three. */
  readonly all = input(false);

  protected readonly isSingle = computed(() => this.images().length === 1);
  protected readonly cells = computed(() => {
    const images = this.images();
    if (this.all()) return images.map((image) => ({ address: image + thumbnail, rest: null }));
    return images.slice(0, cellsOfCard).map((image, index) => {
      const rest = index === cellsOfCard - 1 ? images.length - cellsOfCard : 0;
      return { address: image + thumbnail, rest: rest ? `+ ${rest}` : null };
    });
  });

  private readonly loadedRatio = signal<number | undefined>(undefined);
  protected readonly isLoaded = computed(() => this.loadedRatio() !== undefined);
  protected readonly ratio = computed(() => {
    const image = this.images()[0] ?? '';
    return this.loadedRatio() ?? ratios.get(image) ?? namedRatio(image) ?? 2 / 3;
  });
  protected readonly isVertical = computed(() => this.ratio() > 1);
  protected readonly isShowCover = computed(() => this.ratio() >= longRatio);

  protected onLoad({ target }: Event): void {
    const { naturalHeight, naturalWidth } = target as HTMLImageElement;
    const ratio = naturalWidth ? naturalHeight / naturalWidth : this.ratio();
    ratios.set(this.images()[0] ?? '', ratio);
    this.loadedRatio.set(ratio);
  }

  protected onError({ target }: Event): void {
    (target as HTMLImageElement).parentElement?.classList.add('lost');
  }

  protected clickImage(index: number): void {
    const { id, groupId = '' } = this.data();
    const images = this.images();
    const imgUrl = encodeURIComponent(JSON.stringify(images));
    const query = { aid: id, activeNo: index, imageLength: images.length, imgUrl, groupId };
    this.common.gotoDetail('preview-detail', query, { needlogin: false, fullscreen: true });
  }
}
