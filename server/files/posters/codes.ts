import { encode } from 'uqr';

/** A code as one path, in modules of 1 with a quiet edge of 2: phones read nothing without it. */
export function codeDrawing(text: string): { path: string; size: number } {
  const { data, size } = encode(text, { ecc: 'M', border: 2 });
  const path = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ''))).join('');
  return { path, size };
}

/** A code of its own, large enough for every poster. */
export function codePicture(text: string): string {
  const { path, size } = codeDrawing(text);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" width="720" height="720" shape-rendering="crispEdges">
<rect width="${size}" height="${size}" fill="#fff"/><path d="${path}" fill="#0b0d11"/></svg>`;
}
