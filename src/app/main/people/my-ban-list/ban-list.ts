import { inject } from '@angular/core';
import type { BlockListItem } from '../../../../../contract/members/ban';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

/** The keys of what is asked before somebody is unblocked, and of what is said afterwards. */
interface Texts {
  question: string;
  done: string;
  /** What the way back from the question is called, where that is not the usual word. */
  cancel?: string;
}

/** Whom the reader has blocked. Nobody else is told when he unblocks somebody. */
export class BanList extends PagedList<BlockListItem> {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  constructor(private readonly texts: Texts) {
    const http = inject(HttpService);
    super({
      idOf: ({ banuid }) => banuid,
      load: (page) => http.post('?route=members/ban/get', { page, pageSize: 20 }),
      refreshDelay: 1500,
    });
  }

  unbind({ banuid, nickname }: BlockListItem): void {
    const { question, done, cancel } = this.texts;
    const unblock = () =>
      this.http.post('?route=members/ban/del_ban', { uid: banuid }).subscribe(({ errcode }) => {
        if (errcode !== '0') return;
        this.remove((row) => row.banuid === banuid);
        this.common.openSuccessToast(this.common.getLangByPath(done));
      });
    this.common.openConfirm(`${this.common.getLangByPath(question)}"${nickname}"`, unblock, undefined, cancel);
  }
}
