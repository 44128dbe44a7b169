import { Names } from '../../base/names.ts';

/** What circles are about. New ones go to the end. */
export const circleTopics = new Names([
  ['贵金属', '貴金屬', 'Metals'],
  ['外汇', '外匯', 'Forex'],
  ['原油', '原油', 'Oil'],
  ['股票', '股票', 'Stocks'],
  ['长期投资', '長期投資', 'Long-term'],
  ['宏观', '總經', 'Macro'],
  ['量化', '量化', 'Quant'],
  ['期权', '選擇權', 'Options'],
  ['债券', '債券', 'Bonds'],
  ['有色金属', '有色金屬', 'Base metals'],
  ['农产品', '農產品', 'Crops'],
  ['理财', '理財', 'Saving'],
  ['新手', '新手', 'Beginners'],
  ['大赛', '大賽', 'Contests'],
  ['生活', '生活', 'Everyday life'],
  ['基金', '基金', 'Funds'],
  ['期货', '期貨', 'Futures'],
  ['数字资产', '數位資產', 'Digital assets'],
  ['其他', '其他', 'Other'],
]);
