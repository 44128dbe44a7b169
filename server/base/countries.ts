import type { AreaCodeRecord } from '../../contract/common/general.ts';
import { flagAddress } from '../files/addresses.ts';
import { type Language, type Message, textIn } from './refusal.ts';

/** Where phones and people are from. Those with a flag have one in files/drawings/flags.ts. */
const areas: [number: string, code: string, names: Message, flag?: 'flag'][] = [
  ['+86', 'CN', ['中国大陆', '中國大陸', 'Mainland China'], 'flag'],
  ['+852', 'HK', ['中国香港', '中國香港', 'Hong Kong, China']],
  ['+853', 'MO', ['中国澳门', '中國澳門', 'Macao, China']],
  ['+886', 'TW', ['中国台湾', '中國台灣', 'Taiwan, China']],
  ['+65', 'SG', ['新加坡', '新加坡', 'Singapore'], 'flag'],
  ['+60', 'MY', ['马来西亚', '馬來西亞', 'Malaysia'], 'flag'],
  ['+61', 'AU', ['澳大利亚', '澳洲', 'Australia']],
  ['+81', 'JP', ['日本', '日本', 'Japan'], 'flag'],
  ['+1', 'US', ['美国', '美國', 'United States'], 'flag'],
  ['+1', 'CA', ['加拿大', '加拿大', 'Canada']],
];

export const areasIn = (language: Language): AreaCodeRecord[] =>
  areas.map(([countriesNum, countriesCode, names, flag]) => ({
    countriesNum,
    countriesCode,
    countriesName: textIn(language, names),
    national_flag: flag ? flagAddress(countriesCode) : '',
  }));

export const isArea = (countriesCode: string): boolean => areas.some(([, code]) => code === countriesCode);

/** "" for a code that isn't known. */
export function countryName(language: Language, countriesCode: string): string {
  const [, , names] = areas.find(([, code]) => code === countriesCode) ?? [];
  return names ? textIn(language, names) : '';
}
