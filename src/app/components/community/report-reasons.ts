/** Why something is reported, by the server's code, with the key of its text. */
export const reportReasons = [
  { code: '6', label: 'community.text.reportUserType1' },
  { code: '7', label: 'community.text.reportUserType2' },
  { code: '8', label: 'community.text.reportUserType3' },
  { code: '9', label: 'community.text.reportUserType4' },
  { code: '10', label: 'community.text.reportUserType5' },
  { code: '11', label: 'community.text.reportUserType6' },
  { code: '5', label: 'community.text.reportUserType7' },
] as const;

/** The key of a reason's text; any other code has none. */
export const reportType = (code: string): string => reportReasons.find((reason) => reason.code === code)?.label ?? '';
