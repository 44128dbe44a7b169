import sharp, { type FitEnum, type Sharp } from 'sharp';
import { Refusal } from '../base/refusal.ts';

/** Larger pictures are not opened: a small file can hold a huge one. */
const mostPixels = 60_000_000;
const longestSide = 1600;
/** What is kept of a larger photo: no screen shows more. */
const keptSide = 4096;
const mostSteps = 6;

const fits: Record<string, keyof FitEnum> = {
  fill: 'cover',
  lfit: 'inside',
  mfit: 'outside',
  pad: 'contain',
  fixed: 'fill',
};
/** Where a crop starts: shares of what is left over, across and down. */
const corners: Record<string, [across: number, down: number]> = {
  nw: [0, 0],
  north: [0.5, 0],
  ne: [1, 0],
  west: [0, 0.5],
  center: [0.5, 0.5],
  east: [1, 0.5],
  sw: [0, 1],
  south: [0.5, 1],
  se: [1, 1],
};

/** What somebody uploads, as it is; of a photo with too many pixels a smaller copy. */
export async function kept(content: Buffer): Promise<Buffer> {
  const size = await sharp(content)
    .metadata()
    .catch(() => ({ width: 0, height: 0 }));
  if (size.width * size.height <= mostPixels) return content;
  return sharp(content, { autoOrient: true })
    .resize({ width: keptSide, height: keptSide, fit: 'inside' })
    .toBuffer()
    .catch(() => {
      throw new Refusal(['图片太大了', '圖片太大了', 'This picture is too large']);
    });
}

/** The step "resize,limit_0,m_fill,w_120" by its letters. */
function membersOf(step: string) {
  const members = new Map(step.split(',').map((member) => member.split('_', 2) as [string, string]));
  const whole = (name: string) => {
    const value = Number(members.get(name));
    return Number.isInteger(value) && value > 0 ? Math.min(value, longestSide) : undefined;
  };
  return { text: (name: string) => members.get(name) ?? '', whole };
}
type Members = ReturnType<typeof membersOf>;

const resized = (picture: Sharp, { text, whole }: Members): Sharp =>
  picture.resize({
    width: whole('w'),
    height: whole('h'),
    fit: Object.hasOwn(fits, text('m')) ? fits[text('m')] : 'inside',
    withoutEnlargement: text('limit') !== '0',
  });

async function cropped(picture: Sharp, { text, whole }: Members): Promise<Sharp> {
  const size = await picture.metadata();
  const [width, height] = [
    Math.min(whole('w') ?? size.width, size.width),
    Math.min(whole('h') ?? size.height, size.height),
  ];
  const [across, down] = (Object.hasOwn(corners, text('g')) && corners[text('g')]) || [0, 0];
  const place = (share: number, offset: number, room: number) =>
    Math.max(0, Math.min(Math.floor(share * room) + offset, room));
  const left = place(across, whole('x') ?? 0, size.width - width);
  const top = place(down, whole('y') ?? 0, size.height - height);
  return picture.extract({ left, top, width, height });
}

/** Each step works on what the one before it left. */
async function settled(picture: Sharp): Promise<Sharp> {
  const { data, info } = await picture.raw().toBuffer({ resolveWithObject: true });
  return sharp(data, { raw: { width: info.width, height: info.height, channels: info.channels } });
}

/**
 * A picture as `x-oss-process` asks for it, such as "image/resize,limit_0,m_fill,w_120,h_120/quality,q_100". Steps that
 * don't concern its size or that make no sense are passed over.
 */
export async function processed(source: Buffer, process: string): Promise<Sharp> {
  let picture = sharp(source, { autoOrient: true, limitInputPixels: mostPixels });
  const steps = process.split('/').slice(0, mostSteps);
  for (const step of steps) {
    const members = membersOf(step);
    if (members.whole('w') === undefined && members.whole('h') === undefined) continue;
    if (step.startsWith('resize,')) picture = await settled(resized(picture, members));
    else if (step.startsWith('crop,')) picture = await settled(await cropped(await settled(picture), members));
  }
  return picture;
}
