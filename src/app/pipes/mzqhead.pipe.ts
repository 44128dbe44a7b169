import { Pipe, type PipeTransform } from '@angular/core';
import { DEFAULT_AVATAR_URL } from '../utils/constants';
import { addCacheBuster } from '../utils/utils';

/** The address of an avatar; "" and "0" mean the default one. */
@Pipe({ name: 'mzqhead' })
export class MzqheadPipe implements PipeTransform {
  transform(address: string | null | undefined, width?: number | 'refresh', height?: number): string {
    const size = typeof width === 'number' && height ? { width, height } : undefined;
    const picture = pictureAddress(address, size);
    return width === 'refresh' ? addCacheBuster(picture) : picture;
  }
}

function pictureAddress(address: string | null | undefined, size?: { width: number; height: number }): string {
  if (!address || address === '0') {
    const { width, height } = size ?? { width: 200, height: 200 };
    return `${DEFAULT_AVATAR_URL}?x-oss-process=image/crop,x_0,y_0,w_${width},h_${height},g_center`;
  }
  if (address.includes('svg') || !size) return address;
  return `${address}?x-oss-process=image/resize,limit_0,m_fill,w_${size.width}`;
}
