/** What a JSON text holds; nothing where it is empty or broken. */
export function parsed<Value extends object>(text: string | undefined): Value | undefined {
  try {
    const value = JSON.parse(text || 'null') as Value | null;
    return typeof value === 'object' ? (value ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

export const listOf = <Item>(value: readonly Item[] | undefined): readonly Item[] =>
  Array.isArray(value) ? (value as Item[]) : [];
