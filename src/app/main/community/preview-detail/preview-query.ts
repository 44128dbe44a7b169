import type { Params } from '@angular/router';
import { decodeText } from '../../../utils/plain-text';

/** What the viewer is opened with; all of it may come from an address that somebody typed. */
interface PreviewQuery {
  aid: string;
  activeNo: number;
  imageLength: string;
  imageList: string[];
  groupId: string;
}

export function previewQuery({ aid, activeNo, imageLength, imgUrl, groupId }: Params): PreviewQuery {
  // Within the client numbers arrive as numbers.
  const text = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
  const imageList = imagesIn(decodeText(text(imgUrl))) ?? imagesIn(text(imgUrl)) ?? [];
  const first = Math.trunc(Number(activeNo)) || 0;
  return {
    aid: text(aid),
    activeNo: Math.min(Math.max(0, first), Math.max(0, imageList.length - 1)),
    imageLength: text(imageLength),
    imageList,
    groupId: text(groupId),
  };
}

function imagesIn(json: string): string[] | undefined {
  try {
    const list: unknown = JSON.parse(json);
    return Array.isArray(list) ? list.filter((image) => typeof image === 'string') : undefined;
  } catch {
    return undefined;
  }
}
