import { Component, signal } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { StarsComponent } from '../../../../components/common/stars/stars.component';
import { face, scene } from '../pictures';

/** What recurs in circles, messages and news: the classes of `theme/areas.css`. */
@Component({
  selector: 'app-areas-board',
  imports: [IconDirective, StarsComponent],
  templateUrl: './areas.component.html',
})
export class AreasBoardComponent {
  protected readonly face = face;
  protected readonly scene = scene;
  protected readonly rate = signal<number | string>(4);
}
