import { Component, computed, DestroyRef, effect, ElementRef, inject, untracked, viewChild } from '@angular/core';
import { kindOfMessage } from '../../../components/chat/message-kind';
import { NewestSaidComponent } from '../../../components/chat/newest-said.component';
import { TalkListComponent } from '../../../components/chat/talk-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { type Bubble, isGone } from '../../../service/chat/bubble';
import { CommonService } from '../../../service/common.service';
import { inOneLine, plainText } from '../../../utils/plain-text';
import { MessageRowComponent } from './message-row.component';
import { PressMenu } from './press-menu';
import { RoomState } from './room-state';

/** The messages of a room, each with its menu. */
@Component({
  selector: 'app-message-list',
  imports: [MessageRowComponent, NewestSaidComponent, RowOfDirective, TalkListComponent],
  template: `
    @let thread = room.thread();
    <app-talk-list
      [messages]="rows()"
      [older]="thread.older()"
      [raised]="menu.open()?.key"
      [(seen)]="room.seen"
      (olderWanted)="thread.loadOlder()"
      (rested)="thread.lookAhead()"
    >
      <ng-template [rowOf]="rows()" let-bubble let-index="index">
        <app-message-row [bubble]="bubble" [before]="rows()[index - 1]" />
      </ng-template>
    </app-talk-list>
    <app-newest-said [rows]="rows()" [wordsOf]="wordsOf" [note]="note()" />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class MessageListComponent {
  private readonly common = inject(CommonService);
  protected readonly menu = inject(PressMenu);
  protected readonly room = inject(RoomState);
  private readonly list = viewChild.required<TalkListComponent<Bubble>>(TalkListComponent);

  /** A refused message keeps its place among the others: it waits for the page that it belongs to. */
  protected readonly rows = computed(() => {
    const thread = this.room.thread();
    const all = thread.chatHistory();
    if (thread.older() === 'end') return all;
    const first = all.findIndex(({ standing }) => standing() !== 'refused');
    return first > 0 ? all.slice(first) : all;
  });

  protected readonly wordsOf = ({ message }: Bubble): string => {
    const said = message();
    if (this.room.isOwn(said) || isGone(said)) return '';
    const kind = kindOfMessage(said);
    const words = kind ? this.common.getLangByPath(kind) : plainText(inOneLine(said.content));
    return [said.remark_name, words].filter(Boolean).join(': ');
  };
  /** What was sent is seen; what wasn't has to be said. */
  protected readonly note = computed(() => {
    const standing = this.rows().at(-1)?.standing();
    if (standing === 'waiting') return this.common.getLangByPath('chat.text.waiting');
    return standing === 'refused' ? this.common.getLangByPath('chat.text.refused') : '';
  });

  constructor() {
    this.hearPresses(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    effect(() => {
      const last = this.rows().at(-1);
      // One's own message leads to the end.
      if (last?.standing() === 'waiting') untracked(() => this.list().isAtEnd.set(true));
    });
  }

  /** Not in the template: from there every touch would have all rows checked anew. */
  private hearPresses(element: HTMLElement): void {
    const ends = new AbortController();
    const { signal } = ends;
    inject(DestroyRef).onDestroy(() => ends.abort());
    element.addEventListener('pointerdown', (event) => this.menu.pressStart(event), { signal });
    for (const event of ['pointerup', 'pointercancel'])
      element.addEventListener(event, () => this.menu.pressEnd(), { signal });
  }
}
