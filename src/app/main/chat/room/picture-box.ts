import type { ChatMessage } from '../../../../../contract/wchat/wmsg';

interface PictureBox {
  address: string;
  width: number;
  height: number;
}

const usual = 2 / 3;
const tallest = 1.6;

/** An upload may carry its size in its name. */
function ratioOf(address: string): number {
  const [, width, height] = /[-_](\d+)x(\d+)\.\w+$/.exec(address) ?? [];
  return Number(width) && Number(height) ? Number(height) / Number(width) : usual;
}

/** The picture of a message at the size that it has on the screen: its box stands before it has loaded. */
export function pictureBox({ image, emoticons }: ChatMessage, preview: string, width: number): PictureBox {
  if (emoticons) {
    const process = '?x-oss-process=image/auto-orient,1/resize,m_lfit,w_240,h_240/quality,q_90';
    return { address: emoticons + process, width, height: width };
  }
  const ratio = Math.min(tallest, ratioOf(image));
  const [w, h] = [width * 2, Math.round(width * 2 * ratio)];
  const address = preview || `${image}?x-oss-process=image/resize,limit_0,m_fill,w_${w},h_${h}/quality,q_90`;
  return { address, width, height: Math.round(width * ratio) };
}
