import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';

/** `private readonly listen = listening();` then `this.listen(source, react)`: it ends with the page. */
export function listening() {
  const destroyRef = inject(DestroyRef);
  return <Value>(source: Observable<Value>, react: (value: Value) => void): void => {
    source.pipe(takeUntilDestroyed(destroyRef)).subscribe(react);
  };
}
