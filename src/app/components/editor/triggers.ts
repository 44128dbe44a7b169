/** The typed character that opens a picker, by the code of its key: 50 is "@", 51 is "#". */
export type Trigger = 50 | 51;

const triggers = new Map<string | undefined, Trigger>([
  ['@', 50],
  ['#', 51],
]);
const isTrigger = (code: number): code is Trigger => code === 50 || code === 51;

/**
 * Tells when somebody types "@" or "#". A key names its character; where it doesn't, as on the keyboards of Android, the
 * text that it brings does. A press that carries only a code counts by that.
 */
export class TypedTriggers {
  private isKnown = false;

  ofKey({ key, keyCode }: Pick<KeyboardEvent, 'key' | 'keyCode'>): Trigger | undefined {
    const isNamed = key.length === 1;
    const trigger = isNamed ? triggers.get(key) : !key && isTrigger(keyCode) ? keyCode : undefined;
    this.isKnown = isNamed || !!trigger;
    return trigger;
  }

  ofInput({ data }: Pick<InputEvent, 'data'>): Trigger | undefined {
    const trigger = this.isKnown ? undefined : triggers.get(data?.at(-1));
    this.isKnown = false;
    return trigger;
  }
}
