/** One decimal is enough for a picture. */
export const round = (value: number): number => Math.round(value * 10) / 10;

/** A document of its own, drawn in units that count as many pixels as `scale` says. */
export const picture = (width: number, height: number, body: string, scale = 1): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * scale}" height="${height * scale}">${body}</svg>`;

export const fill = (path: string, color: string, more = ''): string => `<path d="${path}" fill="${color}" ${more}/>`;

/** A line with round ends. */
export const line = (path: string, color: string, width: number, more = ''): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const circle = (x: number, y: number, radius: number, color: string, more = ''): string =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${color}" ${more}/>`;

export const ellipse = (x: number, y: number, across: number, high: number, color: string, more = ''): string =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(across)}" ry="${round(high)}" fill="${color}" ${more}/>`;

export const box = (x: number, y: number, width: number, height: number, color: string, more = ''): string =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" fill="${color}" ${more}/>`;

export const repeat = (count: number, each: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => each(index)).join('');

/** Colours from top to bottom, to be used as `url(#id)`. */
export const gradient = (id: string, colors: readonly string[], more = 'x2="0" y2="1"'): string =>
  `<defs><linearGradient id="${id}" ${more}>${colors
    .map((color, index) => `<stop offset="${round(index / (colors.length - 1))}" stop-color="${color}"/>`)
    .join('')}</linearGradient></defs>`;

export const group = (transform: string, body: string): string => `<g transform="${transform}">${body}</g>`;
