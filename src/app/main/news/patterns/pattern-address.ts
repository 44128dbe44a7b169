import type { AutochartistItem } from '../../../../../contract/news/autochartist';

/** The whole pattern travels in its address. To the router a round bracket would end that. */
export function patternAddress(item: AutochartistItem): string {
  const info = encodeURIComponent(JSON.stringify(item)).replace(/\(/g, '%28').replace(/\)/g, '%29');
  return `tabs/news/ac-chart/detail/${info}`;
}

/** The router has decoded the address already; one from outside may be encoded twice. Any member may be missing. */
export function patternOf(info: string): Partial<AutochartistItem> {
  return read(info) ?? read(decoded(info)) ?? {};
}

function read(text: string): Partial<AutochartistItem> | undefined {
  try {
    const item: unknown = JSON.parse(text);
    return item && typeof item === 'object' ? item : undefined;
  } catch {
    return undefined;
  }
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return '';
  }
}
