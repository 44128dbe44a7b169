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
export const contestBanner = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 200" width="1000" height="200">
<defs><linearGradient id="g" x2="1" y2=".3"><stop stop-color="#12203a"/><stop offset="1" stop-color="#1d4279"/></linearGradient></defs>
<rect width="1000" height="200" fill="url(#g)"/><g opacity=".55">${candles}</g>${cup}
<text x="48" y="92" ${font} font-size="52" font-weight="700" fill="#ffffff">第一届年度总决赛</text>
<text x="50" y="148" ${font} font-size="30" fill="#d7e3f8">谁的实盘走到了最后？来聊聊</text></svg>`;
