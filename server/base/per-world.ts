import type { World } from './call.ts';

/** What a running server keeps in mind, but not in its database. Several of them may run in one process. */
export function perWorld<Value>(begin: () => Value): (world: World) => Value {
  const values = new WeakMap<World, Value>();
  return (world) => {
    const value = values.get(world) ?? begin();
    values.set(world, value);
    return value;
  };
}
