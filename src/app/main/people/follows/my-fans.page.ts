import { Component } from '@angular/core';
import { FollowsPage, followsParts } from './follows-page';

/** Who follows the reader. */
@Component({ selector: 'app-my-fans', imports: [followsParts], templateUrl: './follows-page.html' })
export class MyFansPage extends FollowsPage {
  protected readonly title = 'ucenter.title.myFans';

  constructor() {
    super('get_fans', true);
  }
}
