import { FILES_BASE_URL } from '../../utils/constants';

/** The code that brings people to the app. */
export const SHARE_QR_CODE_URL = `${FILES_BASE_URL}/vantorelle/download/code.png`;

/** The same for one page of the client, such as a circle's home. */
export const codeOfPage = (page: string): string => `${SHARE_QR_CODE_URL}?to=${encodeURIComponent(page)}`;

/** A server may name its files without its host; outside the client an address must be complete. */
export const completeAddress = (address: string): string => (address ? new URL(address, FILES_BASE_URL).href : '');
