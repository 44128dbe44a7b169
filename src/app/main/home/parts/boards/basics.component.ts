import { Component } from '@angular/core';
import { IconComponent } from '../../../../components/common/icon/icon.component';

/** Buttons, tags, prices, rows, filters and tabs. */
@Component({
  selector: 'app-basics-board',
  imports: [IconComponent],
  templateUrl: './basics.component.html',
})
export class BasicsBoardComponent {}
