import { icons } from '../common/icon/icons';

const filledHeart = icons.heart.replace('<path', '<path fill="#000"');
const shapes: Record<string, [shape: string, stroke: number]> = {
  heart: [icons.heart, 1.8],
  'heart-filled': [filledHeart, 1.8],
  talk: [icons.talk, 1.8],
  forward: [icons.forward, 1.8],
  more: [icons.more, 1.8],
  image: [icons.image, 1.5],
  play: [icons.play.replace('<path', '<path fill="#000"'), 1.5],
  'rank-1': [icons['rank-1'], 3],
  'rank-2': [icons['rank-2'], 3],
  'rank-3': [icons['rank-3'], 3],
  'rank-4': [icons['rank-4'], 3],
};

let isInstalled = false;

/**
 * The icons of a post's card as masks, such as `mask: var(--vt-mask-heart)`. An icon element costs five nodes in each
 * of a thousand cards, a mask none.
 */
export function installIconMasks(): void {
  if (isInstalled) return;
  isInstalled = true;
  for (const [name, [shape, stroke]] of Object.entries(shapes)) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#000" stroke-width="${stroke}" stroke-linecap="round" stroke-linejoin="round">${shape}</svg>`;
    const mask = `url("data:image/svg+xml,${encodeURIComponent(svg)}") center / contain no-repeat`;
    document.documentElement.style.setProperty(`--vt-mask-${name}`, mask);
  }
}
