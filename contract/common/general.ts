import { operation } from '../define.ts';

export interface AreaCodeRecord {
  /** Such as "+86". */
  countriesNum: string;
  countriesName: string;
  countriesCode: string;
  national_flag: string;
}

export const general = {
  'common/general/get_area_codes': operation<AreaCodeRecord[]>()({}),
};
