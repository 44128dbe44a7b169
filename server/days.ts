/** "yyyy-MM-dd" as the calendar of a place has it. */
export const dayIn = (timeZone: string, seconds: number): string =>
  new Intl.DateTimeFormat('en-CA', { timeZone, dateStyle: 'short' }).format(seconds * 1000);
