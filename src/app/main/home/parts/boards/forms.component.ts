import { Component } from '@angular/core';
import { IconComponent } from '../../../../components/common/icon/icon.component';
import { scene } from '../pictures';

/** Fields, buttons that send, pictures and choices. */
@Component({
  selector: 'app-forms-board',
  imports: [IconComponent],
  templateUrl: './forms.component.html',
})
export class FormsBoardComponent {
  protected readonly scene = scene;
}
