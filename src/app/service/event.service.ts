import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable, skip } from 'rxjs';
import { type Channel, channels, type ValueOn } from './event-channels';

/**
 * For a channel named `like`: `setLike(value)`, `getLike()` with the last value first, `nextLike()` with what is said from
 * now on, and, without listening, the current value as `like`.
 */
type Operations = { readonly [Name in Channel]: ValueOn<Name> } & {
  [Name in Channel as `set${Capitalize<Name>}`]: (value: ValueOn<Name>) => void;
} & { [Name in Channel as `${'get' | 'next'}${Capitalize<Name>}`]: () => Observable<ValueOn<Name>> };

const Bus = class {
  constructor() {
    for (const [name, { first }] of Object.entries(channels)) {
      const values = new BehaviorSubject<unknown>(first);
      const operation = name[0]?.toUpperCase() + name.slice(1);
      Object.defineProperty(this, name, { get: () => values.value });
      Object.defineProperty(this, `set${operation}`, { value: (value: unknown) => values.next(value) });
      Object.defineProperty(this, `get${operation}`, { value: () => values.asObservable() });
      Object.defineProperty(this, `next${operation}`, { value: () => values.pipe(skip(1)) });
    }
  }
} as new () => Operations;

/** Pages do not call one another: who changes something publishes it here, who shows it listens. */
@Injectable({ providedIn: 'root' })
export class EventService extends Bus {}
