import { SHARE_QR_CODE_URL } from '../../components/share/addresses';
import { loadPicture } from '../../components/share/load-picture';
import { inks, Paper } from '../../components/share/paper';
import { addCacheBuster } from '../../utils/utils';

export interface Activity {
  title: string;
  description: string;
  picture: string;
}

/** What the picture takes beyond the shortest poster. */
const extraHeight = (rate: number | undefined): number => (rate ? 885 / rate : 0);

const ground = (part: string) => loadPicture(`assets/images/activityShareBg_${part}.jpg`);

/** The activity's picture keeps its proportions; what is left of its place holds the words. */
function drawActivity(paper: Paper, { title, description }: Activity, picture: HTMLImageElement, extra: number): void {
  const [left, top, width, height] = [36, 230, 933, extra + 358];
  const pictureHeight = (width * picture.naturalHeight) / picture.naturalWidth;
  paper.box(left, top, width, height, 36, '#fff');
  paper.picture(picture, left, top, width, pictureHeight);
  const column = { left: left + 44, right: left + width - 86 };
  const head = { size: 46, colour: inks.title, weight: 700 };
  const text = { size: 34, colour: inks.soft };
  const titleLines = paper.linesOf(title, column, head).slice(0, 2);
  const textLines = paper.linesOf(description, column, text).slice(0, titleLines.length > 1 ? 2 : 3);
  const written = titleLines.length * 62 + textLines.length * 50;
  const first = top + pictureHeight + (height - pictureHeight - written) / 2 + 31;
  const last = paper.writeLines(titleLines, column.left, first, head, 62);
  paper.writeLines(textLines, column.left, last + 64, text, 50);
}

export async function activityPoster(activity: Activity): Promise<string> {
  const [picture, code, top, bottom, centre] = await Promise.all([
    loadPicture(addCacheBuster(activity.picture)),
    loadPicture(addCacheBuster(SHARE_QR_CODE_URL)),
    ground('Top'),
    ground('bottom'),
    ground('center'),
  ]);
  const extra = extraHeight(picture.naturalWidth / picture.naturalHeight);
  const paper = new Paper(Math.round(1095 + extra));
  // The last 100 points lie below the ground; they go on in its colour.
  paper.box(0, paper.height - 110, Paper.width, 110, 0, '#174bb8');
  paper.picture(top, 0, 0, Paper.width, 700);
  paper.picture(bottom, 0, paper.height - 730, Paper.width, 630);
  if (extra > 110) paper.picture(centre, 0, 700, Paper.width, extra - 110);
  drawActivity(paper, activity, picture, extra);
  paper.picture(code, 60, paper.height - 450, 180, 180);
  return paper.toPicture();
}
