import { operation } from '../define.ts';

export interface BroadcastItem {
  id: string;
  title: string;
  image: string;
  audio: string;
  addtime: string;
}

export interface DailyReportColumn {
  column_id: string;
  column_name: string;
  list: BroadcastItem[];
}

export const broadcast = {
  'edu/broadcast/getColumn': operation<DailyReportColumn[]>()({}),
};
