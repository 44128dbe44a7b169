import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import type { MessageModule } from '../../../../contract/common/message';
import type { Flag } from '../../../../contract/define';
import { HttpService, ofThisSession } from '../../service/http.service';
import { MainSocket } from '../../service/main-socket';
import { Unread } from '../../service/unread';
import { listening } from '../../utils/listening';
import { whenOwnerChanges } from './owner';

interface Marked {
  id: string;
  read: Flag;
}

const nameOf = (module: MessageModule, id: string) => `${module} ${id}`;

/**
 * What the user has read since its list was loaded, in any list: each notice stands in two. The stores number their
 * notices apart, so a mark names its store.
 */
@Injectable({ providedIn: 'root' })
export class ReadMarks {
  private readonly http = inject(HttpService);
  private readonly unread = inject(Unread);
  private readonly readMsg = signal<ReadonlySet<string>>(new Set());
  private readonly underWay = new Set<string>();

  constructor() {
    whenOwnerChanges(() => this.readMsg.set(new Set()));
    listening()(inject(MainSocket).heard('notices-read'), ({ module, ids }) => this.note(module, ids));
  }

  isUnread(module: MessageModule, { id, read }: Marked): boolean {
    return read === '0' && !this.readMsg().has(nameOf(module, id));
  }

  /** Resolves to whether this tap has marked it: one that failed, or whose mark is under way, hasn't. */
  async setMsgRead(module: MessageModule, notice: Marked): Promise<boolean> {
    const name = nameOf(module, notice.id);
    if (this.underWay.has(name) || !this.isUnread(module, notice)) return false;
    this.underWay.add(name);
    const isRead = await this.send({ module, target_id: notice.id });
    this.underWay.delete(name);
    if (isRead) this.take(module, [notice], 1);
    return isRead;
  }

  /** All notices of a store, or of one list of it; `shown` are those that stand on the page. */
  async readAll(module: MessageModule, shown: readonly Marked[], type?: '1' | '2' | '3'): Promise<boolean> {
    const isRead = await this.send({ module, ...(type && { type }) });
    const fresh = shown.filter((notice) => this.isUnread(module, notice));
    if (isRead) this.take(module, fresh, type && fresh.length);
    return isRead;
  }

  private take(module: MessageModule, read: readonly Marked[], count?: number): void {
    this.note(
      module,
      read.map(({ id }) => id),
    );
    this.unread.lower(module, count);
  }

  private note(module: MessageModule, ids: readonly string[]): void {
    this.readMsg.update((known) => new Set([...known, ...ids.map((id) => nameOf(module, id))]));
  }

  private async send(body: BodyOf<'common/message/set_read'>): Promise<boolean> {
    const request = this.http.post('?route=common/message/set_read', body).pipe(ofThisSession());
    const answer = await firstValueFrom(request).catch(() => undefined);
    return answer?.errcode === '0';
  }
}
