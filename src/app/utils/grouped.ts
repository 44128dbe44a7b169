/** A figure that is read to its last digit: "1,234,567.5". What is no number stays as it is. */
export function grouped(figure: string | number | undefined): string {
  const number = Number(figure);
  if (figure === '' || Number.isNaN(number)) return String(figure ?? '');
  // The browser's own way costs the first screen some milliseconds.
  const [whole = '', rest] = String(Math.round(number * 1000) / 1000).split('.');
  return whole.replace(/\B(?=(\d{3})+$)/g, ',') + (rest ? `.${rest}` : '');
}
