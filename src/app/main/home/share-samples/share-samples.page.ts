/*
 * Opens share dialogs from a list of rows, using sample records fetched once when the page is
 * created. A tap hands the loaded samples to the row's function, which picks the records it needs
 * and passes them on with a loader and a CSS class. Most rows end in `open`, which imports the
 * page and shows it as a dialog. The cropper, the web chat and the article have a step of their
 * own before that.
 */
import { Component, type ElementRef, inject, signal, type Type, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { FormsItemComponent } from '../../../components/common/forms-item/forms-item.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { FILES_BASE_URL } from '../../../utils/constants';

/**
 * The outer key names a sample, such as `flash`, and the inner record holds its fields, all of
 * them strings.
 */
type Samples = Record<string, Record<string, string>>;
type Properties = Record<string, unknown>;

/**
 * Both classes fill the screen without a backdrop; the poster class also asks for no safe area at
 * the top.
 */
const posterClass = 'modal-100 no-safe-area-top no-backdrop';
const cardClass = 'modal-100 no-backdrop';

/**
 * Loaders are functions, so a dialog's code is imported when its row is tapped.
 */
const poster = () => import('../../../modal/share-new-img/share-new-img.page').then((file) => file.ShareNewImgPage);
const preview = () =>
  import('../../../modal/preivew-single-image/preivew-single-image.page').then((file) => file.PreivewSingleImagePage);

/**
 * A page for developers, like `parts`: opens every poster, card and preview with a record of the local server. The areas
 * that will hand over such records open them in the same way.
 */
@Component({
  selector: 'app-share-samples',
  imports: [FormsItemComponent, IconDirective, IonContent, IonHeader, PageBarComponent],
  templateUrl: './share-samples.page.html',
  styleUrl: './share-samples.page.css',
})
export class ShareSamplesPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /**
   * The element that the snapshot is made from. Being required, it throws if read before the view
   * exists, so it is read at the tap and not in the constructor.
   */
  private readonly shareDom = viewChild.required<ElementRef<HTMLElement>>('shareDom');
  /**
   * Null until the samples have arrived.
   */
  protected readonly samples = signal<Samples | null>(null);

  /**
   * Each `open` expects loaded samples, so a caller has to rule out null first. The rows pick
   * records by name. For the group poster two records are merged, and where both have a field, the
   * one from `card` wins.
   */
  protected readonly rows: { label: string; open: (samples: Samples) => Promise<void> }[] = [
    { label: '快讯海报', open: ({ flash }) => this.openPoster(flash, '1') },
    { label: '经济数据海报', open: ({ figures }) => this.openPoster(figures, '118') },
    { label: '日历数据海报', open: ({ calendar }) => this.openPoster(calendar, 'calendar') },
    { label: '日历事件海报', open: ({ event }) => this.openPoster(event, 'calendar-event') },
    { label: '课程海报', open: ({ course }) => this.openPoster(course, 'course-home') },
    { label: '圈子数据海报', open: ({ group, card }) => this.openPoster({ ...group, ...card }, 'group-setting') },
    { label: '活动海报', open: ({ activity }) => this.open(activityPage, posterClass, activity ?? {}) },
    { label: '好友名片', open: ({ friend }) => this.open(userCardPage, cardClass, { friendData: friend }) },
    { label: '页面快照', open: () => this.openSnapshot() },
    { label: '圈子卡片', open: ({ group, members }) => this.open(groupPage, cardClass, { group, members }) },
    {
      label: '我的圈子名片',
      // The group goes in as `data` and the card as `usersumary`, spelt the way the dialog's
      // property is named here.
      open: ({ group, card }) => this.open(memberPage, posterClass, { data: group, usersumary: card }),
    },
    { label: '邀请卡片', open: ({ invitation }) => this.open(invitationPage, posterClass, { data: invitation }) },
    {
      label: '图片预览',
      // Without an activity record the address is undefined instead of raising an error.
      open: ({ activity }) => this.open(preview, '', { url: activity?.['share_image'], showMenu: true }),
    },
    { label: '头像预览', open: () => this.open(preview, '', { url: '' }) },
    { label: '裁剪封面', open: () => this.openCropper({ width: 16, height: 9 }) },
    { label: '裁剪头像', open: () => this.openCropper({ width: 1, height: 1 }) },
    { label: '自由裁剪', open: () => this.openCropper({}) },
    { label: '在线客服', open: () => this.openWebChat() },
    { label: '栏目文章', open: () => this.openArticle() },
  ];

  constructor() {
    // A constructor can't wait, so loading runs on while the page already shows.
    void this.load();
  }

  private async load(): Promise<void> {
    // Uses `fetch` directly, as this is a plain file on the file server and not a call to an API
    // route.
    const answer = await fetch(`${FILES_BASE_URL}/vantorelle/share-samples.json`);
    this.samples.set((await answer.json()) as Samples);
  }

  /**
   * Imports the page before asking for the dialog. The promise settles once `openModal` is done,
   * and the cast is needed because loaders promise `unknown`.
   */
  private async open(load: () => Promise<unknown>, cssClass: string, componentProps: Properties): Promise<void> {
    await this.common.openModal({ component: (await load()) as Type<unknown>, componentProps, cssClass });
  }

  /**
   * Posters share one page; `dataType` tells it which kind of record it gets, for instance
   * 'calendar-event'.
   */
  private openPoster(data: Properties | undefined, dataType: string): Promise<void> {
    return this.open(poster, posterClass, { data, dataType });
  }

  private openSnapshot(): Promise<void> {
    const shareData = { name: '生日快乐', description: '生日用户获得奖励' };
    // Hands over the live element itself, not a copy of its markup.
    return this.open(snapshotPage, posterClass, { dom: this.shareDom().nativeElement, shareData });
  }

  /**
   * The numbers describe a shape: 16 to 9 for a cover, 1 to 1 for a portrait. An empty object sets
   * neither, for free cropping.
   */
  private async openCropper(componentProps: { width?: number; height?: number }): Promise<void> {
    const { GroupCoverCropperPage: component } =
      await import('../../../modal/group-cover-cropper/group-cover-cropper.page');
    const options = { component, componentProps, cssClass: 'modal-100' };
    // A cropped picture comes back as an object with a `url`, which already has the form of the
    // preview's properties and is passed on unchanged. Closing without data opens no preview.
    await this.common.openModal(
      options,
      ({ data }: DialogAnswer<{ url: string }>) => data && void this.open(preview, '', data),
    );
  }

  private async openWebChat(): Promise<void> {
    const body = { institution_id: '1' };
    // The dialog opens when the answer arrives, and just if it has data, since the address of the
    // chat comes from there.
    this.http.post('?route=institution/institution/online_cs&institution_app_id=1', body).subscribe({
      next: ({ data }) =>
        data && void this.open(framePage, 'modal-100 no-safe-area-top', { csUrl: data.online_cs_url }),
      // An empty handler keeps a failed request from surfacing as an unhandled RxJS error; the
      // page stays as it is.
      error: () => undefined,
    });
    // Gives the method a promise like the other rows. It settles without waiting for the answer
    // above.
    await Promise.resolve();
  }

  private async openArticle(): Promise<void> {
    const { DetailByCodeNavPage } = await import('../../../modal/detail-by-code-nav/detail-by-code-nav.page');
    // The outer dialog gets the article page as its first step, together with the parameters for
    // that step.
    const steps = { rootPage: DetailByCodeNavPage, rootParams: { code: 'USER_AGREEMENT' } };
    await this.open(stepsPage, '', steps);
  }
}

/**
 * These loaders stand below the class that uses them. That works because the rows read them inside
 * functions that run at a tap, when the whole module has been evaluated; reading one in a static
 * field would throw.
 */
const activityPage = () =>
  import('../../../modal/share-activity/activity-share.page').then((file) => file.ActivitySharePage);
const userCardPage = () =>
  import('../../../modal/share-user-qr-card/user-qr-card.page').then((file) => file.UserQrCardPage);
const snapshotPage = () =>
  import('../../../modal/share-html-canvas/share-html-canvas.page').then((file) => file.ShareHtmlCanvasPage);
const groupPage = () =>
  import('../../../modal/share-group-info/share-group-info.page').then((file) => file.ShareGroupInfoPage);
const memberPage = () =>
  import('../../../modal/share-group-userinfo/share-group-userinfo.page').then((file) => file.ShareGroupUserinfoPage);
const invitationPage = () => import('../../../modal/share-img/share-img.page').then((file) => file.ShareImgPage);
const framePage = () => import('../../../modal/iframe-modal/iframe-modal.page').then((file) => file.IframeModalPage);
const stepsPage = () => import('../../../modal/base-modal/base-modal.page').then((file) => file.BaseModalPage);
