import { inject, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { HttpService } from '../../../service/http.service';

/**
 * Switches that show at once what was tapped, and go back when the server doesn't agree. Those of a conversation are
 * `chat_top` and `chat_no_notify`.
 *   protected readonly switches = new ChatSwitches((name, value) => this.http.post('?route=…', { [name]: value }));
 */
export class ChatSwitches<Name extends string> {
  readonly on = signal<Partial<Record<Name, boolean>>>({});
  private readonly busy = new Set<Name>();

  constructor(private readonly send: (name: Name, value: '0' | '1') => Observable<ApiResponse<unknown>>) {}

  /** What the server says, but for what is on its way to it. */
  take(flags: Partial<Record<Name, string>>): void {
    for (const name of Object.keys(flags) as Name[]) if (!this.busy.has(name)) this.set(name, flags[name] === '1');
  }

  toggleChange(name: Name): void {
    if (this.busy.has(name)) return;
    const isOn = !this.on()[name];
    this.busy.add(name);
    this.set(name, isOn);
    const end = (isDone: boolean) => {
      this.busy.delete(name);
      if (!isDone) this.set(name, !isOn);
    };
    this.send(name, isOn ? '1' : '0')
      .pipe(map(({ errcode }) => errcode === '0'))
      .subscribe({ next: end, error: () => end(false) });
  }

  private set(name: Name, isOn: boolean): void {
    this.on.update((on) => ({ ...on, [name]: isOn }));
  }
}

/** How the reader keeps a conversation: pinned, muted. */
export function setsChat(): (
  chats_id: string,
  name: 'chat_top' | 'chat_no_notify',
  value: '0' | '1',
) => Observable<ApiResponse<null>> {
  const http = inject(HttpService);
  return (chats_id, name, value) => http.post('?route=wchat/chats/set_my_chat', { chats_id, [name]: value });
}
