import { Component } from '@angular/core';
import { TopicDetailPage, topicDetailParts } from './topic-detail.page';

/**
 * The same page for a second address: topics lead to one another, and the router would go back to the page that is
 * open already instead of building a new one.
 */
@Component({
  selector: 'app-topic-detail-reload',
  imports: [topicDetailParts],
  templateUrl: './topic-detail.page.html',
  styleUrl: './topic-detail.page.css',
})
export class TopicDetailReloadPage extends TopicDetailPage {
  protected override readonly pinnedAbove = 0.2;
}
