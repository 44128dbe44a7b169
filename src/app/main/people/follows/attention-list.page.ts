import { Component } from '@angular/core';
import { FollowsPage, followsParts } from './follows-page';

/** Whom another user follows. */
@Component({ selector: 'app-attention-list', imports: [followsParts], templateUrl: './follows-page.html' })
export class AttentionListPage extends FollowsPage {
  protected readonly title = 'ucenter.title.attentionList';

  constructor() {
    super('get_attention', false);
  }
}
