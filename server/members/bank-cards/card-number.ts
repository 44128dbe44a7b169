/** 13 to 19 digits, the last of which checks the others. */
export function isCardNumber(digits: string): boolean {
  if (!/^\d{13,19}$/.test(digits)) return false;
  const sum = [...digits].reverse().reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}

/** Banks by the first six digits of their cards. */
const banks: Record<string, string> = {
  中国工商银行: '622200 622202 622203 622208 621225 621226 621281',
  中国农业银行: '622845 622846 622848 622849 621282 621336',
  中国银行: '621660 621661 621662 621663 621665 621667 621785 621786 621790 456351 622760',
  中国建设银行: '621700 622700 436742 621081 621284 622280 622966',
  交通银行: '622260 622261 622262 622258 622259',
  中国邮政储蓄银行: '621098 622150 622151 622188 622199 621799 621599',
  招商银行: '621483 621485 621486 622575 622580 622588 622609 621286',
  中信银行: '622690 622691 622692 622696 622698 621771 433670 433680',
  中国光大银行: '622660 622661 622662 622663 622665 622666 622667 622668 622669',
  浦发银行: '622516 622517 622518 622521 622522 622523 621792 621793',
  中国民生银行: '622615 622616 622617 622618 622619 622622 621691',
  兴业银行: '622908 622909 622902 622901 438588 438589',
  平安银行: '622155 622156 622157 622298 622986 622989 621626',
  东岸银行: '629100 629101',
};
const bankByPrefix = new Map(
  Object.entries(banks).flatMap(([name, prefixes]) => prefixes.split(' ').map((prefix) => [prefix, name] as const)),
);

/** "" for a bank that isn't known here: its customer types it. */
export const bankOf = (number: string): string => bankByPrefix.get(number.slice(0, 6)) ?? '';
