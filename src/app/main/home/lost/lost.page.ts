import { Component } from '@angular/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { whenOnline } from '../../../utils/coming-back';

/** Stands in for the page that the client should have started with and that didn't arrive. The address stays. */
@Component({
  selector: 'app-lost',
  imports: [ListStateComponent],
  template: '<app-list-state state="failed" (retry)="again()" />',
  styles: ':host { justify-content: center; }',
})
export class LostPage {
  constructor() {
    whenOnline(() => this.again());
  }

  protected again(): void {
    location.reload();
  }
}
