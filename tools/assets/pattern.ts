/** Closes the picture of a chart pattern, by day and by night: as wide as the picture, on its ground. */
export const patternSource = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 686 76" width="686" height="76">
<text x="662" y="46" text-anchor="end" font-family="Helvetica, PingFang SC, Noto Sans CJK SC, sans-serif" font-size="24" fill="#8a8a8a">图表形态来自 Autochartist，仅供参考</text></svg>`;
