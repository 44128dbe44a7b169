import {
  ApplicationRef,
  Component,
  effect,
  inject,
  input,
  reflectComponentType,
  signal,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { columnPages } from '../../../app.columns';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { whenOnline } from '../../../utils/coming-back';
import { nextTask } from '../../../utils/next-task';
import type { HomeColumn } from '../../../utils/records';

/** One column of the home tab: it builds its page when it is first shown and keeps it. */
@Component({
  selector: 'app-home-column',
  imports: [ListStateComponent],
  template: `
    <ng-container #place />
    @if (isLost()) {
      <app-list-state state="failed" (retry)="build()" />
    }
  `,
  styles: ':host { position: relative; contain: strict; }',
})
export class ColumnComponent {
  readonly column = input.required<HomeColumn>();
  readonly pageIndex = input.required<number>();
  readonly isWanted = input(false);

  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly client = inject(ApplicationRef);
  private isBuilt = false;
  /** Its page didn't arrive over a lost line. */
  protected readonly isLost = signal(false);

  constructor() {
    effect(() => {
      if (this.isWanted() && !this.isBuilt) untracked(() => void this.build());
    });
    whenOnline(() => this.isLost() && void this.build());
  }

  protected async build(): Promise<void> {
    this.isBuilt = true;
    this.isLost.set(false);
    const { page, code, params, name } = this.column();
    const type = await columnPages[page]?.().catch((reason: unknown) => {
      this.isLost.set(true);
      // Perhaps there is a new version: whoever hears of lost code says so.
      throw reason;
    });
    await nextTask();
    if (!type) return;
    const view = this.place().createComponent(type);
    (view.location.nativeElement as HTMLElement).classList.add('ion-page');
    const declared = new Set(reflectComponentType(type)?.inputs.map((one) => one.templateName));
    const values = { pageIndex: this.pageIndex(), code, data: params, title: name, isTab: true };
    for (const [member, value] of Object.entries(values)) if (declared.has(member)) view.setInput(member, value);
    // By itself the client would draw it in the next frame, and show it in the one after.
    this.client.tick();
  }
}
