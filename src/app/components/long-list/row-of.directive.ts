import { Directive, inject, input, TemplateRef } from '@angular/core';
import type { PagedList } from '../../utils/paged-list';

interface Row<Entry> {
  $implicit: Entry;
  index: number;
}

/** What a row of a list looks like, a slide or a rolling line: `<ng-template [rowOf]="people" let-user let-index="index">` */
@Directive({ selector: 'ng-template[rowOf]' })
export class RowOfDirective<Entry> {
  /** Gives the row its type. */
  readonly rowOf = input.required<PagedList<Entry> | readonly Entry[]>();
  readonly template = inject<TemplateRef<Row<Entry>>>(TemplateRef);

  static ngTemplateContextGuard<Entry>(_row: RowOfDirective<Entry>, _context: unknown): _context is Row<Entry> {
    return true;
  }
}
