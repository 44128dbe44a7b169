/*
 * Gives the template of post samples the helper for scene pictures, and leaves the rest to the
 * markup.
 */
import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { scene } from '../pictures';

/** What stands inside a post. */
@Component({
  selector: 'app-posts-board',
  imports: [IconDirective],
  templateUrl: './posts.component.html',
})
export class PostsBoardComponent {
  protected readonly scene = scene;
}
