import { Directive, inject, input, TemplateRef } from '@angular/core';
import type { PagedList } from '../../utils/paged-list';

export type TabList = Pick<PagedList<unknown>, 'refresh' | 'start' | 'state'>;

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
