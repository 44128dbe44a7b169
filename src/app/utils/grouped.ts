/** A figure that is read to its last digit: "1,234,567.5". What is no number stays as it is. */
export function grouped(figure: string | number | undefined): string {
  const number = Number(figure);
  return figure === '' || Number.isNaN(number) ? String(figure ?? '') : number.toLocaleString('en-US');
}
