import { Component, input } from '@angular/core';
import { ListStateComponent } from '../common/list-state/list-state.component';
import type { ServerDraft } from './server-draft';

/** Stands in an editor's place until its draft has arrived: the shape of a text, or the failure with a way on. */
@Component({
  selector: 'app-draft-state',
  imports: [ListStateComponent],
  template: `
    @if (draft().state() === 'failed') {
      <app-list-state state="failed" (retry)="draft().load()" />
    } @else {
      <div class="paper" aria-busy="true">
        <i class="bone"></i>
        <i class="bone"></i>
        <i class="bone"></i>
      </div>
    }
  `,
  styles: `
    .bone {
      height: 16px;
      margin: 6px 0 12px;
    }
    .bone:last-child {
      width: 60%;
    }
  `,
})
export class DraftStateComponent {
  readonly draft = input.required<ServerDraft>();
}
