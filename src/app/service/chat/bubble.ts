import { signal } from '@angular/core';
import type { ChatMessage } from '../../../../contract/wchat/wmsg';

/** What comes of one's own message: "waiting" until the server has answered, "refused" when it doesn't take it. */
export type Standing = 'sent' | 'waiting' | 'refused';

/** The server says most things more than once; what shows them is then left alone. */
const isSame = (one: ChatMessage, other: ChatMessage) => JSON.stringify(one) === JSON.stringify(other);

/** A message in an open room. All that a reader does with it lives here, because rows out of view are destroyed. */
export class Bubble {
  /** Stays the same when the server's record takes the place of what was typed. */
  readonly key: string;
  readonly message;
  readonly standing;
  /** The block of what it answers to shows all of it. */
  readonly showExpand = signal(false);
  /** The picture or clip as it lies on this phone, and how much of it has arrived, in percent. */
  readonly preview = signal('');
  readonly progress = signal(0);
  /** It came while the room was open. */
  readonly isNew: boolean;

  constructor(
    message: ChatMessage,
    { isNew = false, standing = 'sent' }: { isNew?: boolean; standing?: Standing } = {},
  ) {
    this.key = message.unique_id || message.request_id;
    this.message = signal(message, { equal: isSame });
    this.standing = signal<Standing>(standing);
    this.isNew = isNew;
  }

  /** Its place among the others: by the server's number, which what is on its way doesn't have yet. */
  get place(): number {
    return Number(this.message().id) || Infinity;
  }
}

export const isOfUser = ({ msg_type }: Pick<ChatMessage, 'msg_type'>): boolean => ['1', '2', '5'].includes(msg_type);
export const isGone = ({ status }: Pick<ChatMessage, 'status'>): boolean => status === '3';
