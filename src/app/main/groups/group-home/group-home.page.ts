import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CircleCardComponent } from '../../../components/groups/circle-card.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { CircleSwitches } from '../../../service/groups/circle-switches';
import type { Circle } from '../../../service/groups/circles';
import { listening } from '../../../utils/listening';
import { stored } from '../../../utils/stored';
import { loadAhead } from '../load-ahead';
import { KindsComponent } from './kinds.component';
import { mine, recommend, SquareLists } from './square-lists';

/** All circles: one's own, and the others by what they are about. */
@Component({
  selector: 'app-group-home',
  imports: [
    CircleCardComponent,
    IconDirective,
    IonContent,
    IonHeader,
    KindsComponent,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    SearchBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './group-home.page.html',
  styleUrl: './group-home.page.css',
})
export class GroupHomePage {
  protected readonly common = inject(CommonService);
  private readonly switches = inject(CircleSwitches);
  private readonly content = viewChild.required(IonContent);
  private readonly token = stored('token');

  protected readonly lists = new SquareLists();
  protected readonly recommend = recommend;
  protected readonly notLogin = computed(() => !this.token());
  /** "1" are the circles that the reader has created, "2" those that he has joined. */
  protected readonly myDateType = signal<'1' | '2'>('2');
  protected readonly choices = [
    { type: '1', label: 'community.group.label.I_created' },
    { type: '2', label: 'community.group.label.I_joined' },
  ] as const;
  protected readonly myList = computed(() => (this.myDateType() === '1' ? this.lists.created : this.lists.joined));

  constructor() {
    const asked = String(inject(ActivatedRoute).snapshot.queryParams['cardType'] ?? '');
    this.lists.select(asked || (this.notLogin() ? recommend : mine));
    // Whoever has created a circle finds it here.
    listening()(inject(EventService).nextGroupCreateData(), ({ code }) => {
      if (code !== 'success') return;
      this.lists.select(mine);
      this.myDateType.set('1');
    });
    loadAhead();
  }

  protected select(cardType: string): void {
    this.lists.select(cardType);
    void this.content().scrollToTop(0);
  }

  protected searchInput(text: string): void {
    this.lists.search(text);
    void this.content().scrollToTop(0);
  }

  /** Pinned circles come first: whoever pins one finds the list in its new order. */
  protected async openController(circle: Circle): Promise<void> {
    const { GroupItemControllerPage } = await import('../../../modal/group-item-controller/group-item-controller.page');
    const { id, top, accept_notice } = circle;
    const componentProps = { id, top, accept_notice, type: this.myDateType() };
    await this.common.openModal(
      { component: GroupItemControllerPage, componentProps, cssClass: 'modal-comments no-safe-area-top' },
      () => this.switches.afterAll(() => circle.top !== top && this.myList().start()),
    );
  }

  protected gotoCreate(): void {
    const name = this.common.getLangByPath('community.group.button.create_button');
    this.common.gotoDetail('group-create-index', null, { needlogin: true, fullscreen: true, name });
  }
}
