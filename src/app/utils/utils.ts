import { DEFAULT_KLINE_SOCKET_URL, DEFAULT_MAIN_SOCKET_URL, DEFAULT_NEWS_SOCKET_URL } from './constants';
import type { HostList } from './records';
import { storage } from './storage';

export { formatDate, parseDate } from './dates';
export { timeAgo } from './relative-time';
export { getQualificationIconByCode, getQualificationLogoByCode, getQualificationNameByCode } from './qualifications';

/** Whether a host application frames the client. */
export const isMultiple = (): boolean => storage.read('URL_PARAMS').mode === 'multiple';

export function round2(value: unknown): number | '' {
  const number = value === '' || value === null ? NaN : Number(value);
  return Number.isNaN(number) ? '' : Math.round(number * 100) / 100;
}

/** Makes every cache between here and the server ask again. */
export function addCacheBuster(address: string): string {
  if (!address) return '';
  return `${address}${address.indexOf('?') > 0 ? '&' : '?'}vtt=${Date.now()}`;
}

const hostOf = (member: keyof HostList, builtIn: string) => storage.read('app_api_url')?.[member] || builtIn;

export const getMainSocketUrl = (): string => hostOf('websocket_ah', DEFAULT_MAIN_SOCKET_URL);
export const getNewsSocketUrl = (): string => hostOf('websocket_news', DEFAULT_NEWS_SOCKET_URL);
export const getKlineSocketUrl = (): string => hostOf('kline', DEFAULT_KLINE_SOCKET_URL);
