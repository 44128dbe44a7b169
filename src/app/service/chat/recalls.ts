import type { ChatMessage } from '../../../../contract/wchat/wmsg';

/** What is left of a message: the notice in its place, and the words in answers to it. */
export interface Recall {
  /** HTML. */
  notice: string;
  inQuotes: string;
}

/**
 * Recalled and removed messages of a room. What the server said before that may arrive later, and must not bring the
 * words back.
 */
export class Recalls {
  private readonly known = new Map<string, Recall>();

  note(unique_id: string, recall: Recall): void {
    this.known.set(unique_id, recall);
  }

  /** The same record when no recall concerns it. */
  applyTo(message: ChatMessage): ChatMessage {
    const own = this.known.get(message.unique_id);
    if (own)
      return message.status === '3' ? message : { ...message, status: '3', content: own.notice, quote_data: null };
    const quoted = message.quote_data && this.known.get(message.quote_unique_id);
    if (!quoted || message.quote_data?.status === '3') return message;
    return { ...message, quote_data: { ...message.quote_data!, status: '3', content: quoted.inQuotes } };
  }
}
