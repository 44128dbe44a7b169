import { Component, inject, input } from '@angular/core';
import { TopicPages } from './topic-pages';

/** The #topics# of a post. */
@Component({
  selector: 'app-topics',
  template: `
    @for (topic of topics(); track topic) {
      <button (click)="pages.goTopic(topic)">{{ topic }}</button>
    }
  `,
  styles: `
    button {
      position: relative;
      max-width: 100%;
      overflow-wrap: anywhere;
      text-align: start;
    }
    button::after {
      content: '';
      position: absolute;
      inset: -8px 0;
    }
    button:active {
      opacity: 0.6;
    }
  `,
  host: { class: 'topics' },
})
export class TopicsComponent {
  protected readonly pages = inject(TopicPages);
  readonly topics = input.required<readonly string[]>();
}
