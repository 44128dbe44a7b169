const font = `font-family="Noto Sans CJK SC, Noto Sans SC, sans-serif"`;

/** Candles that climb to the right, always the same ones. */
const candles = Array.from({ length: 15 }, (_, index) => {
  const [x, wave] = [490 + index * 23, Math.sin(index * 1.9) * 14];
  const [y, height] = [138 - index * 3.6 + wave, 18 + Math.abs(wave)];
  const isUp = index % 4 !== 2;
  return `<g fill="${isUp ? '#5f96ff' : '#2c57a6'}"><path d="M${x + 6} ${y - 9}h2v${height + 18}h-2z"/><rect x="${x}" y="${y}" width="14" height="${height}" rx="2"/></g>`;
}).join('');

const cup = `<g transform="translate(842 30)" fill="none" stroke="#f2c35b" stroke-width="7" stroke-linejoin="round">
<path d="M26 12H8c0 26 8 38 26 40M94 12h18c0 26-8 38-26 40"/>
<path d="M26 4h68c0 46-8 68-34 72-26-4-34-26-34-72z" fill="#f2c35b"/><path d="M60 78v24M36 118h48l-6-16H42z" fill="#f2c35b"/></g>
<path d="m902 50 5 10.5 11.5 1.5-8.5 8 2 11.5-10-5.5-10 5.5 2-11.5-8.5-8 11.5-1.5z" fill="#12203a"/>`;

/** The banner of the trading contest's final, five times as wide as high. */
const contestBanner = (
  title: string,
  words: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 200" width="1000" height="200">
<defs><linearGradient id="g" x2="1" y2=".3"><stop stop-color="#12203a"/><stop offset="1" stop-color="#1d4279"/></linearGradient></defs>
<rect width="1000" height="200" fill="url(#g)"/><g opacity=".55">${candles}</g>${cup}
<text x="48" y="92" ${font} font-size="52" font-weight="700" fill="#ffffff">${title}</text>
<text x="50" y="148" ${font} font-size="30" fill="#d7e3f8">${words}</text></svg>`;

/** A page of a paper, with a head line and lines of text. */
const sheet = (x: number, y: number, turned: number, colour: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turned})"><rect width="150" height="190" rx="8" fill="#f6f8fc"/>
<rect x="16" y="18" width="92" height="12" rx="3" fill="${colour}"/><rect x="16" y="42" width="118" height="56" rx="4" fill="#c9d8f2"/>
<path d="m24 88 26-22 18 12 30-28 28 20" fill="none" stroke="${colour}" stroke-width="5" stroke-linejoin="round"/>
<g fill="#d5dbe6"><rect x="16" y="112" width="118" height="7" rx="3"/><rect x="16" y="128" width="118" height="7" rx="3"/><rect x="16" y="144" width="70" height="7" rx="3"/></g></g>`;

/** The banner of the special topics, as wide as that of the contest. */
const topicsBanner = (
  title: string,
  words: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 200" width="1000" height="200">
<defs><linearGradient id="g" x2="1" y2=".3"><stop stop-color="#0f3b46"/><stop offset="1" stop-color="#1f7a78"/></linearGradient></defs>
<rect width="1000" height="200" fill="url(#g)"/>${sheet(610, 44, -8, '#e2574c')}${sheet(740, 22, 4, '#175ce0')}${sheet(868, 40, 11, '#f2a63b')}
<text x="48" y="92" ${font} font-size="52" font-weight="700" fill="#ffffff">${title}</text>
<text x="50" y="148" ${font} font-size="30" fill="#d6efec">${words}</text></svg>`;

/** In each language, by the files they are kept in. */
export const adverts: [name: string, drawing: string][] = [
  ['images/advert_contest.png', contestBanner('第一届年度总决赛', '谁的实盘走到了最后？来聊聊')],
  ['images/advert_contest_tw.png', contestBanner('第一屆年度總決賽', '誰的實盤走到了最後？來聊聊')],
  ['images/advert_contest_en.png', contestBanner('The annual final', 'Who made it to the end?')],
  ['images/advert_topics.png', topicsBanner('一件事，从头读到尾', '非农，和四千美元以上的黄金')],
  ['images/advert_topics_tw.png', topicsBanner('一件事，從頭讀到尾', '非農，和四千美元以上的黃金')],
  ['images/advert_topics_en.png', topicsBanner('One story, in full', 'Payrolls, and gold above 4,000 USD')],
];
