import sharp, { type FitEnum, type Sharp } from 'sharp';

/** Larger pictures are not opened: a small file can hold a huge one. */
const mostPixels = 60_000_000;
const longestSide = 1600;
/** More would only keep the server busy. */
const mostSteps = 2;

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

/** What of `x-oss-process` makes a difference, such as "resize,w_120". */
export const stepsOf = (process: string): string[] =>
  process
    .split('/')
    .filter((step) => /^(resize|crop|snapshot),/.test(step))
    .slice(0, mostSteps);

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

async function resized(picture: Sharp, { text, whole }: Members): Promise<Sharp> {
  const [width, height] = [whole('w'), whole('h')];
  const fit = (Object.hasOwn(fits, text('m')) && fits[text('m')]) || 'inside';
  const withoutEnlargement = text('limit') !== '0';
  if (width && height && fit !== 'outside') return picture.resize({ width, height, fit, withoutEnlargement });
  const { autoOrient: size } = await picture.metadata();
  const scale = Math.max((width ?? 0) / size.width, (height ?? 0) / size.height);
  // As wide as asked for, a narrow strip would become endlessly high.
  const largest = Math.max(1, longestSide / Math.sqrt(size.width * size.height));
  return picture.resize({ width: Math.ceil(size.width * Math.min(scale, largest)), withoutEnlargement });
}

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
  for (const step of stepsOf(process)) {
    const members = membersOf(step);
    if (members.whole('w') === undefined && members.whole('h') === undefined) continue;
    if (step.startsWith('resize,')) picture = await settled(await resized(picture, members));
    else if (step.startsWith('crop,')) picture = await settled(await cropped(await settled(picture), members));
  }
  return picture;
}
