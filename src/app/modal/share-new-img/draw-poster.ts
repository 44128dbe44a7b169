import { SHARE_QR_CODE_URL } from '../../components/share/addresses';
import { loadIfThere, loadPicture } from '../../components/share/load-picture';
import { type Ink, Paper } from '../../components/share/paper';
import type { Language } from '../../utils/records';
import type { PosterContent } from './poster-record';

const titleInk: Ink = { size: 42, colour: '#000' };
const timeInk: Ink = { size: 42, colour: '#a5a5a5' };
const labelInk: Ink = { size: 36, colour: '#a5a5a5' };
const tagInk: Ink = { size: 36, colour: '#fff' };
const panelInk: Ink = { size: 42, colour: '#222' };
const lead = 70;
const titleColumn = { left: 80, right: 915 };
const timeColumn = { left: 80, right: 865 };

interface Layout {
  titleLines: string[];
  timeLines: string[];
  /** How much longer than the shortest poster it is. */
  growth: number;
}

/** Measured before there is a poster: its height depends on it. */
function layOut({ title, time, analysis, figures }: PosterContent): Layout {
  const ruler = new Paper(1);
  const titleLines = ruler.linesOf(title, titleColumn, titleInk);
  const timeLines = ruler.linesOf(time, timeColumn, timeInk);
  const growth = figures.length > 0 ? 250 : lead * (titleLines.length + timeLines.length - 2);
  return { titleLines, timeLines, growth: growth + (analysis ? 150 : 0) };
}

export const heightOf = (growth: number): number => 1295 + Math.max(0, growth - 10);

const pictures = (dataType: string, language: Language) => {
  const kind = dataType.startsWith('calendar') ? 'rl' : 'kx';
  const top = dataType === 'group-setting' ? 'zh_CN' : `${language}_${kind}`;
  return [`newsBgTop_${top}`, `newsBgBottom_${language}_rl`, 'newsBgCenter_zh_CN'].map(assetAddress);
};
const assetAddress = (name: string) => `assets/images/${name}.png`;

async function drawGround(paper: Paper, dataType: string, language: Language, growth: number): Promise<void> {
  const [top, bottom, centre] = await Promise.all(pictures(dataType, language).map(loadPicture));
  paper.picture(top, 0, 0, Paper.width, 700);
  paper.picture(bottom, 0, paper.height - 630, Paper.width, 630);
  if (growth > 10) paper.picture(centre, 0, 700, Paper.width, growth - 10);
}

function drawText(paper: Paper, { titleLines, timeLines }: Layout): void {
  const last = paper.writeLines(titleLines, titleColumn.left, 550, titleInk, lead);
  paper.writeLines(timeLines, timeColumn.left, last + lead + 40, timeInk, lead);
}

function drawTags(paper: Paper, { lifts, weighs }: NonNullable<PosterContent['analysis']>): void {
  const room = lifts && weighs ? 310 : 700;
  let x = 125;
  for (const [text, colour] of [[lifts, '#fa5151'] as const, [weighs, '#07c15f'] as const]) {
    if (!text) continue;
    const width = Math.min(room, paper.widthOf(text, tagInk));
    paper.box(x, 840, width + 40, 72, 12, colour);
    paper.write(text, x + 20, 878, tagInk, room);
    x += width + 95;
  }
}

function drawPanel(paper: Paper, content: PosterContent, { growth, timeLines }: Layout): void {
  const { analysis, figures, title } = content;
  paper.writeLines(timeLines, timeColumn.left, 700 + growth + (analysis ? 20 : 0), timeInk, lead);
  paper.box(80, 500, 840, analysis ? 450 : 400, 24, '#f7f7f7');
  paper.write(title, 120, 564, panelInk, 760);
  for (const { x, value, label } of figures) {
    paper.write(value, x, 700, panelInk, 260);
    paper.write(label, x, 780, labelInk, 260);
  }
  if (analysis) drawTags(paper, analysis);
}

/** Draws a poster and gives it away twice: with its texts, and with all that came later. */
export async function drawPoster(
  content: PosterContent,
  dataType: string,
  language: Language,
  show: (picture: string) => void,
): Promise<void> {
  const layout = layOut(content);
  const paper = new Paper(heightOf(layout.growth));
  const stars = content.level ? loadIfThere(assetAddress(`star${content.level}`)) : undefined;
  const code = loadIfThere(SHARE_QR_CODE_URL);
  await drawGround(paper, dataType, language, layout.growth);
  if (content.figures.length) drawPanel(paper, content, layout);
  else drawText(paper, layout);
  show(paper.toPicture());
  paper.picture(await stars, 80, 420, 114, 30);
  paper.picture(await code, 60, paper.height - 350, 180, 180);
  show(paper.toPicture());
}
