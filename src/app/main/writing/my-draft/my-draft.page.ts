import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { DraftListExtras, DraftListItem, DraftType } from '../../../../../contract/community/draft';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';

interface Kind {
  type: DraftType;
  label: string;
  count: keyof DraftListExtras;
  /** Where it is written; videos come from elsewhere. */
  editor?: { path: string; query: 'draft_id' | 'id'; title: string };
}

const kinds: readonly Kind[] = [
  {
    type: '1',
    label: 'ucenter.my-draft.weitie',
    count: 'weitie_num',
    editor: { path: 'community/submit-weitie-v2', query: 'draft_id', title: 'community.title.submit-weitie' },
  },
  {
    type: '2',
    label: 'ucenter.my-draft.haowen',
    count: 'good_article_num',
    editor: { path: 'community/submit-haowen', query: 'id', title: 'community.title.submit-haowen' },
  },
  { type: '3', label: 'ucenter.my-draft.shipin', count: 'shipin_num' },
];

/** What the user has begun to write and kept on the server. */
@Component({
  selector: 'app-my-draft',
  imports: [
    CountedPipe,
    CalmSrcDirective,
    DateFormatPipe,
    EvenTabsComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './my-draft.page.html',
  styleUrl: './my-draft.page.css',
})
export class MyDraftPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly kinds = kinds;
  protected readonly tab = signal(0);
  protected readonly extras = signal<DraftListExtras>({
    total: '0',
    weitie_num: '0',
    good_article_num: '0',
    shipin_num: '0',
  });
  protected readonly list = new PagedList<DraftListItem>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=community/draft/get_draft_list', {
          page,
          pageSize: 20,
          type: this.kind().type,
          btime: '',
          etime: '',
          keyword: '',
        })
        .pipe(tap(({ errcode, extras }) => errcode === '0' && extras && this.extras.set(extras))),
    refreshDelay: 1500,
  });

  constructor() {
    ownList(this.list);
  }

  /** Whoever comes back has changed one of them, or published it. */
  ionViewWillEnter(): void {
    this.list.lookAgain();
  }

  protected selectMenu(index: number): void {
    this.tab.set(index);
    const { editor } = this.kind();
    if (editor) this.common.prepare(editor.path);
    this.list.start({ clear: true });
  }

  protected canEdit({ type }: DraftListItem): boolean {
    return !!editorOf(type);
  }

  protected gotoEdit({ type, id }: DraftListItem): void {
    const editor = editorOf(type);
    if (!editor) return;
    const name = this.common.getLangByPath(editor.title);
    this.common.gotoDetail(editor.path, { [editor.query]: id }, { needlogin: true, fullscreen: true, name });
  }

  protected deleteDraft({ id, type }: DraftListItem): void {
    const text = (key: string) => this.common.getLangByPath(key);
    if (!id) {
      this.common.openErrToast(text('community.text.articleDraft1'));
      return;
    }
    this.common.openDeleteConfirm(text('community.text.articleDraft3'), text('community.text.articleDraft2'), () =>
      this.http.post('?route=community/draft/del_draft', { id }).subscribe(({ errcode }) => {
        if (errcode === '0') this.forget(id, type);
      }),
    );
  }

  protected kind(): Kind {
    return kinds[this.tab()] as Kind;
  }

  /** By then another tab may be open. */
  private forget(id: string, type: DraftType): void {
    this.list.remove((row) => row.id === id);
    const count = kinds.find((kind) => kind.type === type)?.count;
    const before = parseInt((count && this.extras()[count]) ?? '', 10);
    if (count && before > 0) this.extras.update((extras) => ({ ...extras, [count]: String(before - 1) }));
  }
}

const editorOf = (type: DraftType) => kinds.find((kind) => kind.type === type)?.editor;
