import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { storedLanguage } from '../../utils/language';
import { SHARE_QR_CODE_URL } from './addresses';
import { loadIfThere, loadPicture } from './load-picture';
import { inks, Paper } from './paper';

/** Where the writing on a card begins and ends. */
export const sheet = { left: 80, right: 880, width: 845, top: 430 } as const;

const asset = (name: string) => loadPicture(`assets/images/${name}.png`);

interface Frame {
  title: string;
  words: string;
  /** Length of what is written on the sheet. */
  length: number;
  /** A picture of a code; the app's own when it is missing. */
  code?: string;
}

/** A card with its head and its code; the caller writes on the sheet between them, from `sheet.top` on. */
export async function cardFrame({ title, words, length, code = SHARE_QR_CODE_URL }: Frame): Promise<Paper> {
  const [top, bottom, picture] = await Promise.all([
    asset('cardBgTop'),
    asset(`newsBgBottom_${storedLanguage()}_rl`),
    loadIfThere(code),
  ]);
  const paper = new Paper(sheet.top + length + 570);
  paper.box(0, 400, Paper.width, paper.height - 400, 0, '#fff');
  paper.picture(top, 0, 0, Paper.width, 700);
  paper.picture(bottom, 0, paper.height - 630, Paper.width, 630);
  paper.write(title, 80, 208, { size: 76, colour: '#fff', weight: 700 }, 540);
  paper.write(words, 82, 296, { size: 34, colour: '#d7e3f8' }, 540);
  paper.picture(picture, 60, paper.height - 350, 180, 180);
  return paper;
}

const headAddress = new MzqheadPipe();
export const loadHead = (address: string | undefined): Promise<HTMLImageElement | undefined> =>
  loadIfThere(headAddress.transform(address, 200, 200));

/** Three figures with what they count, side by side. */
export function writeFigures(paper: Paper, y: number, figures: { value: string; label: string }[]): void {
  paper.box(sheet.left, y, sheet.width, 200, 28, inks.sunken);
  figures.forEach(({ value, label }, index) => {
    const x = sheet.left + (sheet.width / figures.length) * (index + 0.5);
    paper.write(value, x, y + 78, { size: 52, colour: inks.title, weight: 700, align: 'center' }, 250);
    paper.write(label, x, y + 142, { size: 32, colour: inks.soft, align: 'center' }, 250);
  });
}
