import { Directive, inject, input, signal, TemplateRef } from '@angular/core';
import { complete, type Gesture, type ListState, type PagedList } from '../../utils/paged-list';

export type TabList = Pick<PagedList<unknown>, 'refresh' | 'start' | 'state'>;

/** For a tab that has no list: what its page shows there is loaded by the page itself. */
export class PlainTab implements TabList {
  readonly state = signal<ListState>('shown');

  start(): void {}

  refresh(gesture?: Gesture): void {
    complete(gesture);
  }
}

interface Tab<List> {
  $implicit: List;
  /** Among the lists of this template. */
  index: number;
}

/** The lists under some tabs of a page, and how each of them is drawn. */
@Directive({ selector: 'ng-template[tabLists]' })
export class TabListsDirective<List extends TabList = TabList> {
  readonly tabLists = input.required<readonly List[]>();
  readonly template = inject<TemplateRef<Tab<List>>>(TemplateRef);

  static ngTemplateContextGuard<List extends TabList>(
    _tabs: TabListsDirective<List>,
    _context: unknown,
  ): _context is Tab<List> {
    return true;
  }
}
