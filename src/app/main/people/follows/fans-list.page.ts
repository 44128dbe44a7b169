import { Component } from '@angular/core';
import { FollowsPage, followsParts } from './follows-page';

/** Who follows another user. */
@Component({ selector: 'app-fans-list', imports: [followsParts], templateUrl: './follows-page.html' })
export class FansListPage extends FollowsPage {
  protected readonly title = 'ucenter.title.fansList';

  constructor() {
    super('get_fans', false);
  }
}
