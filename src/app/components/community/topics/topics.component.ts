import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { CommonService } from '../../../service/common.service';

/** The #topics# of a post. */
@Component({
  selector: 'app-topics',
  template: `
    @for (topic of topics(); track topic) {
      <button (click)="goTopic(topic)">{{ topic }}</button>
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
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);
  readonly topics = input.required<readonly string[]>();

  /** Topic pages lead to one another by turns on two paths. */
  protected goTopic(topic: string): void {
    const isOnTopic = this.router.url.split(/[?;]/)[0] === '/topic-detail';
    const name = this.common.getLangByPath('common.pageTitle.topic');
    const path = isOnTopic ? 'topic-detail-reload/' : 'topic-detail/';
    this.common.gotoDetail(path, { name: encodeURIComponent(topic) }, { needlogin: false, fullscreen: true, name });
  }
}
