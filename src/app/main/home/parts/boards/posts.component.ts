import { Component } from '@angular/core';
import { IconComponent } from '../../../../components/common/icon/icon.component';
import { scene } from '../pictures';

/** What stands inside a post. */
@Component({
  selector: 'app-posts-board',
  imports: [IconComponent],
  templateUrl: './posts.component.html',
})
export class PostsBoardComponent {
  protected readonly scene = scene;
}
