import { Component, computed, effect, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { CoverBoxComponent } from '../../../../components/groups/manage/cover-box.component';
import { NameFieldsComponent } from '../../../../components/groups/manage/name-fields.component';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { Leaving } from '../../../../service/leaving';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../../service/unsaved-work';
import { loadAhead } from '../../../../utils/load-ahead';
import { whenWriterChanges } from '../../../../utils/own-items';
import { storage } from '../../../../utils/storage';
import { upToDate } from '../../../../utils/up-to-date';
import { changeDraft, emptyDraft, readDraft } from './draft';

const longest = 200;
const goesBackAfter = 1000;

/** The second step of a new circle: how it is called, what it is about, and its picture. */
@Component({
  selector: 'app-group-create-info',
  imports: [CoverBoxComponent, IonContent, IonFooter, IonHeader, NameFieldsComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'community.title.groupCreat' | translate" /></ion-header>
    <ion-content>
      <app-name-fields [(name)]="name" [(description)]="description" />
      <h2 class="heading">{{ 'groupSetting.label.cover' | translate }}</h2>
      <app-cover-box [(cover)]="cover" />
    </ion-content>
    <ion-footer class="foot">
      <div class="send">
        <button type="button" class="btn wide" [disabled]="buttonDisabled()" (click)="next()">
          {{ 'community.group.button.next' | translate }}
        </button>
      </div>
    </ion-footer>
  `,
})
export class GroupCreateInfoPage implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();

  protected readonly name = signal('');
  protected readonly description = signal('');
  protected readonly cover = signal('');
  protected readonly buttonDisabled = computed(() => {
    const description = this.description().trim();
    return !this.name().trim() || !description || description.length > longest || !this.cover();
  });

  private isBegun = false;

  constructor() {
    keepsWork(this);
    loadAhead(() => import('./group-create-type.page'));
    this.take();
    whenWriterChanges(() => this.take());
    effect(() => {
      const words = { name: this.name(), description: this.description(), cover: this.cover() };
      if (this.isBegun) changeDraft(words);
    });
  }

  /** Without a draft there is nothing to do here. */
  private take(): void {
    const draft = readDraft();
    this.isBegun = draft?.index === '0';
    const { name, description, cover } = (this.isBegun && draft) || emptyDraft;
    this.name.set(name);
    this.description.set(description);
    this.cover.set(cover);
    if (!this.isBegun) this.leaving.leave(() => this.common.gotoBack(), goesBackAfter);
  }

  ionViewWillLeave(): void {
    this.save();
  }

  mayLeave(): boolean | Promise<boolean> {
    if (![this.name(), this.description(), this.cover()].some(Boolean)) return true;
    return asksToLeave(this.common, 'community.group.tips.sure_leave_creation').then((isLeaving) => {
      if (isLeaving) storage.write('create_group_info', '');
      return isLeaving;
    });
  }

  protected next(): void {
    this.save();
    const request = this.http.post('?route=community/group/check_group_condition', { type: 1 });
    request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) storage.write('check_group_condition', JSON.stringify(data));
      },
      error: () => undefined,
    });
    this.common.gotoDetail('group-create-type', null, { inside: true });
  }

  private save(): void {
    changeDraft({ name: this.name(), description: this.description(), cover: this.cover(), index: '1' });
  }
}
