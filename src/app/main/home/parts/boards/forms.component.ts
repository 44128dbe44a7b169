import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { scene } from '../pictures';

/** Fields, buttons that send, pictures and choices. */
@Component({
  selector: 'app-forms-board',
  imports: [IconDirective],
  templateUrl: './forms.component.html',
})
export class FormsBoardComponent {
  protected readonly scene = scene;
}
