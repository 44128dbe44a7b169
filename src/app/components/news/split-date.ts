/** "2027-01-28 03:00:00" without its clock; "" stays "". */
export const splitDate = (text: string | undefined): string => text?.split(' ')[0] ?? '';
