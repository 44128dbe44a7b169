import { shortCount } from './short-count';
import { storage } from './storage';

it.each([
  ['9999', '9999', '9999'],
  ['126400', '12.6万', '126.4K'],
  [undefined, '0', '0'],
])('says %s in few signs', (count, chinese, english) => {
  storage.change('setting', { lang: 'zh_CN' });
  expect(shortCount(count)).toBe(chinese);
  storage.change('setting', { lang: 'en_US' });
  expect(shortCount(count)).toBe(english);
});
