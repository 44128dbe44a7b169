/*
 * Gives the form samples their scene pictures and one switchable value, with the layout left to
 * the template.
 */
import { Component, signal } from '@angular/core';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { scene } from '../pictures';

/** Fields, buttons that send, pictures and choices. */
@Component({
  selector: 'app-forms-board',
  imports: [ChoiceRowComponent, IconDirective],
  templateUrl: './forms.component.html',
})
export class FormsBoardComponent {
  protected readonly scene = scene;
  /**
   * A signal that starts as true, so the template redraws when it is set.
   */
  protected readonly isOn = signal(true);
}
