import { DEFAULT_QUALIFICATION_LOGO_URL } from './constants';
import { shownLanguage } from './shown-language';
import type { Language } from './records';

export interface Qualification {
  code: string;
  name: string;
  logo: string;
  /** The small badge at an avatar's corner. */
  icon: string;
  /** In which a holder's nickname is written. */
  color: string;
  /** Whether people can apply for it. */
  canapply: boolean;
}

const rows: [code: string, zh_CN: string, zh_TW: string, en_US: string][] = [
  ['securities_analyst', '证券分析师', '證券分析師', 'Securities analyst'],
  ['fund_manager', '基金经理', '基金經理', 'Fund manager'],
  ['futures_adviser', '期货投资顾问', '期貨投資顧問', 'Futures adviser'],
  ['economist', '经济学者', '經濟學者', 'Economist'],
  ['accountant', '注册会计师', '註冊會計師', 'Certified public accountant'],
  ['financial_press', '财经媒体人', '財經媒體人', 'Financial journalist'],
];

const named = (name: (row: (typeof rows)[number]) => string): Qualification[] =>
  rows.map((row) => ({
    code: row[0],
    name: name(row),
    logo: `assets/icon/qualification/${row[0]}.svg`,
    icon: `assets/icon/qualification/${row[0]}_small.svg`,
    color: 'var(--vt-name-house)',
    canapply: true,
  }));

const qualifications: Record<Language, Qualification[]> = {
  zh_CN: named((row) => row[1]),
  zh_TW: named((row) => row[2]),
  en_US: named((row) => row[3]),
};

export const getQualificationTypes = (): Qualification[] => qualifications[shownLanguage()];

const byCode = (code: string) => getQualificationTypes().find((entry) => entry.code === code);

export const getQualificationNameByCode = (code: string): string => byCode(code)?.name ?? '';
export const getQualificationIconByCode = (code: string): string => byCode(code)?.icon ?? '';
export const getQualificationColorByCode = (code: string): string => byCode(code)?.color ?? '';
export const getQualificationLogoByCode = (code: string): string =>
  byCode(code)?.logo ?? DEFAULT_QUALIFICATION_LOGO_URL;
