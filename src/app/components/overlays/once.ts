const taken = new WeakSet<object>();

/** Channels replay their last value to every new listener: true only the first time that somebody asks for a value. */
export function takeOnce(value: object): boolean {
  if (taken.has(value)) return false;
  taken.add(value);
  return true;
}
