import type { CircleEvent, MemberMeasure } from '../../../../../contract/common/message';

/** The sentence that tells for how long somebody may not write in a circle, or that he was removed from it. */
export const measures: Partial<Record<string, string>> = {
  '': 'ucenter.text.administrator_ban_me',
  '1': 'ucenter.text.administrator_ban_me_1',
  '2': 'ucenter.text.administrator_ban_me_2',
  '3': 'ucenter.text.administrator_ban_me_3',
  '4': 'ucenter.text.administrator_ban_me_4',
  '5': 'ucenter.text.administrator_ban_me_5',
  '6': 'ucenter.text.administrator_ban_me_6',
  '7': 'ucenter.text.administrator_ban_me_7',
  '8': 'ucenter.text.administrator_ban_me_8',
  '9': 'ucenter.text.administrator_ban_me_9',
  '10': 'ucenter.text.administrator_ban_me_10',
  '11': 'ucenter.text.administrator_ban_me_11',
  '12': 'ucenter.text.administrator_ban_me_12',
} satisfies Record<MemberMeasure, string>;

/** What else a circle does. A sentence in pieces has its name behind the first, and a date behind the second. */
export const circleEvents: Partial<Record<string, readonly string[]>> = {
  '': ['ucenter.text.message_type_8'],
  '1': ['ucenter.text.message_type_8_audit_type_1'],
  '2': ['ucenter.text.message_type_8_audit_type_2'],
  '3': ['ucenter.text.message_type_8_audit_type_3'],
  '4': ['ucenter.text.message_type_8_audit_type_4'],
  '5': ['ucenter.text.message_type_8_audit_type_5'],
  '6': ['ucenter.text.message_type_8_audit_type_6'],
  '7': ['ucenter.text.message_type_8_audit_type_7a', 'ucenter.text.message_type_8_audit_type_7b'],
  '8': [
    'ucenter.text.message_type_8_audit_type_8a',
    'ucenter.text.message_type_8_audit_type_8b',
    'ucenter.text.message_type_8_audit_type_8c',
  ],
  '9': ['ucenter.text.message_type_8_audit_type_9'],
  '10': ['ucenter.text.message_type_8_audit_type_10'],
  '11': ['ucenter.text.message_type_8_audit_type_11'],
  '12': ['ucenter.text.message_type_8_audit_type_12'],
  '13': ['ucenter.text.message_type_8_audit_type_13'],
  '14': ['ucenter.text.message_type_8_audit_type_14'],
  '15': ['ucenter.text.message_type_8_audit_type_15'],
  '16': ['ucenter.text.message_type_8_audit_type_16'],
  '17': ['ucenter.text.message_type_8_audit_type_17'],
  '18': ['ucenter.text.message_type_8_audit_type_18'],
} satisfies Record<CircleEvent, readonly string[]>;
