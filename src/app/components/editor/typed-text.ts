import { computed, signal } from '@angular/core';
import type { Trigger } from './triggers';

/** A mention alone is no text: so many characters stand beside it. */
const fewestBesideMention = 3;

/** The words of a post, and how mentions, topics and faces join them at the caret. */
export class TypedText {
  readonly content = signal('');
  /** How many characters stand before it. */
  readonly caret = signal(Infinity);
  readonly isBlank = computed(() => !this.content().trim());
  /** The mentions that the picker brought last. */
  private atStr = '';
  /** Whom the pickers have brought: a name may hold blanks. */
  readonly names = signal<readonly string[]>([]);

  /** With a trigger the typed "@" gives way to them. */
  insertMentions(users: readonly { nickname: string }[], trigger?: Trigger): void {
    if (!users.length) return;
    this.names.update((names) => [...names, ...users.map(({ nickname }) => nickname)]);
    this.atStr = `${users.map(({ nickname }) => `@${nickname}`).join(' ')} `;
    this.insert(this.atStr, trigger === 50 ? '@' : '');
  }

  /** With a trigger the typed "#" gives way to them. */
  insertTopics(topics: readonly { title: string }[], trigger?: Trigger): void {
    if (!topics.length) return;
    this.insert(`${topics.map(({ title }) => ` ${title} `).join(' ')} `, trigger === 51 ? '#' : '');
  }

  insert(piece: string, replaced = ''): void {
    const text = this.content();
    const before = text.slice(0, this.caret());
    const kept = replaced && before.endsWith(replaced) ? before.slice(0, -1) : before;
    this.content.set(kept + piece + text.slice(before.length));
    this.caret.set(kept.length + piece.length);
  }

  hasTooFewWords(): boolean {
    if (!this.atStr) return false;
    const words = this.content().replace(this.atStr, '');
    return !words.trim() || words.length < fewestBesideMention;
  }
}

export interface Piece {
  text: string;
  /** An @name or a #topic#. */
  isName: boolean;
}

/** Cuts a text at its mentions and topics; an "@" inside of a word is an address. */
export function piecesOf(text: string, names: readonly string[] = []): Piece[] {
  const pieces: Piece[] = [];
  let end = 0;
  for (const { 0: word, index } of text.matchAll(/@[^\s@#]+|#[^#\n]+#/g)) {
    if (word.startsWith('@') && /[\w.]/.test(text.charAt(index - 1))) continue;
    const known = names.map((name) => `@${name}`).find((name) => text.startsWith(name, index));
    const name = known ?? word;
    if (index > end) pieces.push({ text: text.slice(end, index), isName: false });
    pieces.push({ text: name, isName: true });
    end = index + name.length;
  }
  return end < text.length ? [...pieces, { text: text.slice(end), isName: false }] : pieces;
}
