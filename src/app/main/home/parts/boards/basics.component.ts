import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';

/** Buttons, tags, prices, rows, filters and tabs. */
@Component({
  selector: 'app-basics-board',
  imports: [IconDirective],
  templateUrl: './basics.component.html',
})
export class BasicsBoardComponent {}
