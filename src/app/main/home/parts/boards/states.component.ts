import { Component } from '@angular/core';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { ListTailComponent } from '../../../../components/common/list-tail/list-tail.component';
import { NoDataComponent } from '../../../../components/common/no-data/no-data.component';

/** Loading, nothing there, gone wrong. */
@Component({
  selector: 'app-states-board',
  imports: [ListStateComponent, ListTailComponent, NoDataComponent],
  templateUrl: './states.component.html',
})
export class StatesBoardComponent {}
