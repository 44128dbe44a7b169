import { storage } from './storage';

/** Text sizes of detail pages: each is the end of a class, "read-m". */
export const readingSizes = [
  { code: 's', name: 'ucenter.label.sizeSmall' },
  { code: 'm', name: 'ucenter.label.sizeNormal' },
  { code: 'l', name: 'ucenter.label.sizeLarge' },
  { code: 'xl', name: 'ucenter.label.sizeLargest' },
];

export const storedReadingSize = (): string => storage.read('setting').detailFontSize || 'm';
