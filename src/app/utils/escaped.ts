const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };

/** Typed text for a place that shows HTML. */
export const escaped = (text: string): string => text.replace(/[&<>]/g, (character) => escapes[character] ?? '');
