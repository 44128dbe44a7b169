import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ScoreGoods } from '../../../../../contract/achievement/score_goods';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenBackWithChanges, whenPurseMayDiffer } from '../../../service/purse-changes';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { GoodsPriceComponent } from './goods-price.component';

const categories = [
  { cate_id: '', label: 'shop.label.all' },
  { cate_id: '1', label: 'shop.label.virtualCoupons' },
  { cate_id: '2', label: 'shop.label.physicalMerchandise' },
  { cate_id: '3', label: 'shop.label.commemorativeIllustrations' },
] as const;
/** Pixels to scroll until the bar has a ground of its own. */
const fade = 166;
/** Milliseconds in which a second tap on a category is none. */
const rest = 500;

/** The points shop: what one has, what is recommended, and all goods by kind. */
@Component({
  selector: 'app-shop-index',
  imports: [
    CalmSrcDirective,
    GoodsPriceComponent,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './shop-index.page.html',
  styleUrl: './shop-index.page.css',
})
export class ShopIndexPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly categories = categories;
  protected readonly cate_id = signal<string>('');
  /** Of the bar's own ground. */
  protected readonly opacity = signal(0);
  /** What is recommended comes first; all goods are drawn when it stands there. */
  protected readonly isEntered = signal(false);
  private tappedAt = 0;

  protected readonly summary = new SingleRecord(() => this.http.post('?route=achievement/score_goods/score_gold', {}));
  protected readonly purse = computed(() => this.summary.record() ?? { current_score: '0', user_dianquan: '0' });
  protected readonly recommended = new SingleRecord(() =>
    this.http.post('?route=achievement/score_goods/get_recommend', {}),
  );
  protected readonly goods = new PagedList<ScoreGoods>({
    idOf: ({ id }) => id,
    load: (page) => {
      const body = { page, pageSize: 25, cate_id: this.cate_id(), btime_limit: '', score_goods_id: '' };
      return this.http.post('?route=achievement/score_goods/get', body);
    },
  });

  constructor() {
    this.load();
    whenBackWithChanges(() => this.load());
    whenPurseMayDiffer(() => this.summary.lookAgain());
    whenUserChanges(() => this.load());
    loadAhead(() => import('../details/shop-product-details.page'));
  }

  ionViewDidEnter(): void {
    // Back from the wallet or the points, which have just asked for theirs.
    if (this.isEntered()) this.summary.load();
    this.isEntered.set(true);
  }

  protected load(): void {
    this.summary.load();
    this.recommended.load();
    this.goods.start();
  }

  protected logScrolling(event: Event): void {
    const { scrollTop } = (event as CustomEvent<{ scrollTop: number }>).detail;
    this.opacity.set(Math.min(1, Math.max(0, scrollTop / fade)));
  }

  protected setGoodsCateActived(cate_id: string): void {
    if (Date.now() - this.tappedAt < rest) return;
    this.tappedAt = Date.now();
    if (cate_id === this.cate_id()) return;
    this.cate_id.set(cate_id);
    this.goods.start({ clear: true });
  }

  protected gotoGoods(id: string): void {
    this.open(`shop/product-details/${id}`, 'shop.title.shoppingMall', false);
  }

  protected gotoOrders(): void {
    const name = this.common.getLangByPath('shop.label.purchasedOrders');
    this.common.gotoDetail('tabs/ucenter/my-order', { type: 8 }, { needlogin: true, name });
  }

  protected gotoPoints(): void {
    this.open('/integral-details', 'task.title.integralDetails');
  }

  protected gotoWallet(): void {
    this.open('ucenter/wallet', 'ucenter.text.wallet');
  }

  private open(path: string, title: string, needlogin = true): void {
    this.common.gotoDetail(path, null, { needlogin, name: this.common.getLangByPath(title) });
  }
}
