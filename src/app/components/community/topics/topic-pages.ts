import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CommonService } from '../../../service/common.service';

/** The way to the page of a topic. */
@Injectable({ providedIn: 'root' })
export class TopicPages {
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);

  /** With its # signs. Topic pages lead to one another by turns on two paths. */
  goTopic(topic: string): void {
    const isOnTopic = this.router.url.split(/[?;]/)[0] === '/topic-detail';
    const name = this.common.getLangByPath('common.pageTitle.topic');
    const path = isOnTopic ? 'topic-detail-reload/' : 'topic-detail/';
    this.common.gotoDetail(path, { name: encodeURIComponent(topic) }, { needlogin: false, fullscreen: true, name });
  }
}
