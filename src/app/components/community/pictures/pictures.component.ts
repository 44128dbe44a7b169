import {
  booleanAttribute,
  ChangeDetectorRef,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { FilmComponent } from '../../common/film/film.component';
import { IconDirective } from '../../common/icon/icon.directive';
import { icons } from '../../common/icon/icons';

const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_180,h_180/quality,q_100';
const cellsOfCard = 3;
/** Height by width from which on a picture is a long one: it is cut. */
const longRatio = 3;

const pictureShape = `url("data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#000" stroke-width="1.5">${icons.image}</svg>`,
)}")`;

/** Of single pictures that have been seen, so that a card that is built again keeps its box. */
const ratios = new Map<string, number>();

/** An upload may carry its size in its name. */
function namedRatio(address: string): number | undefined {
  const [, width, height] = /[-_](\d+)x(\d+)\.\w+$/.exec(address) ?? [];
  return Number(width) && Number(height) ? Number(height) / Number(width) : undefined;
}

/** The pictures of a post, or the cover of its video. A card shows the first three, the opened post `all`. */
@Component({
  selector: 'app-pictures',
  imports: [CalmSrcDirective, FilmComponent, IconDirective, TranslatePipe],
  templateUrl: './pictures.component.html',
  styleUrl: './pictures.component.css',
  host: { '[class.pics]': '!isSingle()' },
})
export class PicturesComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<Post>();
  readonly all = input(false, { transform: booleanAttribute });
  private readonly post = inject(PostService).watch(this.data);

  protected readonly isVideo = computed(() => this.post().video !== '0');
  protected readonly isSingle = computed(() => this.isVideo() || this.post().images.length === 1);
  protected readonly first = computed(() => this.post().images[0]);
  /** Without a cover an early frame stands for the film. */
  protected readonly film = computed(() => `${this.post().video}#t=0.5`);
  protected readonly cells = computed(() => {
    const { images } = this.post();
    const shown = this.all() ? images : images.slice(0, cellsOfCard);
    const rest = images.length - shown.length;
    return shown.map((image, index) => ({
      address: image + thumbnail,
      place: `${index + 1}/${images.length}`,
      rest: rest && index === shown.length - 1 ? `+ ${rest}` : null,
    }));
  });

  protected readonly isPlaying = linkedSignal({ source: () => this.post().id, computation: () => false });
  private readonly player = viewChild(FilmComponent);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly loadedRatio = signal(0);
  protected readonly ratio = computed(() => {
    const image = this.first() ?? '';
    return this.loadedRatio() || ratios.get(image) || namedRatio(image) || (this.isVideo() ? 9 / 16 : 2 / 3);
  });
  protected readonly isVertical = computed(() => this.ratio() > 1);
  protected readonly isShowCover = computed(() => this.ratio() >= longRatio);

  constructor() {
    // Not in the template: from there each picture that arrives would have the page checked anew.
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    element.addEventListener('load', (event) => this.onLoad(event), { capture: true });
  }

  private onLoad({ target }: Event): void {
    const { naturalHeight, naturalWidth } = target as HTMLImageElement;
    if (!this.isSingle() || !naturalWidth) return;
    const ratio = naturalHeight / naturalWidth;
    ratios.set(this.first() ?? '', ratio);
    if (Math.abs(ratio - this.ratio()) > 0.01) this.loadedRatio.set(ratio);
  }

  protected onError({ target }: Event): void {
    const box = (target as HTMLImageElement).parentElement;
    box?.classList.add('lost');
    box?.style.setProperty('--shape', pictureShape);
  }

  /** A picture opens in the viewer, a film plays where it stands. */
  protected clickImage(index: number): void {
    if (this.isVideo()) {
      this.isPlaying.set(true);
      this.changes.detectChanges();
      this.player()?.play();
      return;
    }
    const { id, groupId = '', images } = this.post();
    const imgUrl = encodeURIComponent(JSON.stringify(images));
    const query = { aid: id, activeNo: index, imageLength: images.length, imgUrl, groupId };
    this.common.gotoDetail('preview-detail', query, { needlogin: false, fullscreen: true });
  }
}
