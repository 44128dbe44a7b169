import { Component } from '@angular/core';
import { FollowsPage, followsParts } from './follows-page';

/** Whom the reader follows. */
@Component({ selector: 'app-my-attention-list', imports: [followsParts], templateUrl: './follows-page.html' })
export class MyAttentionListPage extends FollowsPage {
  protected readonly title = 'ucenter.title.myAttentionList';

  constructor() {
    super('get_attention', true);
  }
}
