import { inject, Injectable } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';

/** Leaves a chat group, or ends it for everybody, after asking. */
@Injectable({ providedIn: 'root' })
export class EndingGroups {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  quit(wgroup_id: string, done: () => void): void {
    this.ask('chat.text.confirmQuitGroup', () => this.send('wchat/wgroup/quit_group', wgroup_id, done));
  }

  dismiss(wgroup_id: string, done: () => void): void {
    this.ask('chat.text.confirmDismissGroup', () => this.send('wchat/wgroup/dismiss_group', wgroup_id, done));
  }

  private ask(question: string, confirmed: () => void): void {
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openDeleteConfirm(text('chat.text.hint'), text(question), confirmed);
  }

  private send(route: 'wchat/wgroup/quit_group' | 'wchat/wgroup/dismiss_group', wgroup_id: string, done: () => void) {
    this.http.post(`?route=${route}`, { wgroup_id }).subscribe({
      next: ({ errcode }) => errcode === '0' && done(),
      error: () => undefined,
    });
  }
}
