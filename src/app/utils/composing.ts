/** Whether a key belongs to a word that is still being composed. Some browsers tell of its last key by the code alone. */
export function isOfComposition(event: Event): boolean {
  const { isComposing, keyCode } = event as KeyboardEvent;
  return isComposing || keyCode === 229;
}
