import { formatDate } from '../../../utils/dates';

export interface AnnouncementData {
  title: string;
  /** Unix seconds. */
  page_time: number;
  /** HTML. */
  content: string;
}

/** Undefined when an address brings anything else than an announcement. */
export function readAnnouncement(data: string): AnnouncementData | undefined {
  // The router has decoded the address once; who wrote it may have encoded its data, too.
  const record = parsed(data) ?? parsed(decoded(data));
  if (!record) return undefined;
  const { title = '', content = '', page_time } = record;
  if (typeof title !== 'string' || typeof content !== 'string' || !(title || content)) return undefined;
  return { title, content, page_time: Number(page_time ?? NaN) };
}

export function parseTime(page_time: number): string {
  const date = new Date(page_time * 1000);
  return Number.isNaN(date.getTime()) ? '' : formatDate(date, 'yyyy-MM-dd hh:mm:ss');
}

function parsed(text: string): Partial<Record<keyof AnnouncementData, unknown>> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value && !Array.isArray(value) ? value : undefined;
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
