import { inject, Injectable } from '@angular/core';
import { UserPages } from '../../people/user-pages';
import { TopicPages } from '../topics/topic-pages';

interface Named {
  uid: string;
  nickname: string;
}

export interface Linked {
  /** Who is named in the text. */
  people?: readonly Named[];
  hasTopics?: boolean;
  /** The text is a button, in which nothing else may take the focus. */
  isInButton?: boolean;
}

const escaped = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/** Where one name begins another, the longer one is meant. */
function patternOf({ people = [], hasTopics }: Linked): RegExp | undefined {
  const names = people.map(({ nickname }) => nickname).toSorted((one, other) => other.length - one.length);
  const parts = [...names.map((name) => `@${escaped(name)}`), ...(hasTopics ? ['#[^#\\n]+#'] : [])];
  return parts.length ? new RegExp(parts.join('|'), 'g') : undefined;
}

/** Lets the @names and #topics# in a text lead to whom and to what they name. */
@Injectable({ providedIn: 'root' })
export class NameLinks {
  private readonly topics = inject(TopicPages);
  private readonly users = inject(UserPages);

  link(text: Node, linked: Linked): void {
    const pattern = patternOf(linked);
    if (!pattern || !/[@#]/.test(text.textContent ?? '')) return;
    const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    const pieces: Text[] = [];
    while (walker.nextNode()) pieces.push(walker.currentNode as Text);
    for (const piece of pieces) {
      if (piece.parentElement?.closest('a')) continue;
      // From the end, so that the places before it stay right.
      for (const { 0: name, index } of [...piece.data.matchAll(pattern)].reverse()) {
        const word = piece.splitText(index);
        word.splitText(name.length);
        const link = this.linkTo(name, linked);
        word.replaceWith(link);
      }
    }
  }

  private linkTo(name: string, { people = [], isInButton }: Linked): HTMLAnchorElement {
    const link = Object.assign(document.createElement('a'), { className: 'accent', textContent: name });
    if (!isInButton) Object.assign(link, { role: 'link', tabIndex: 0 });
    link.onclick = (event) => {
      // The text around it leads elsewhere.
      event.stopPropagation();
      const user = people.find(({ nickname }) => name === `@${nickname}`);
      if (user) this.users.gotoUserHome(user);
      else this.topics.goTopic(name);
    };
    link.onkeydown = ({ key }) => {
      if (key === 'Enter') link.click();
    };
    return link;
  }
}
