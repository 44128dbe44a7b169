/*
 * Paints a Look as a string of SVG pieces, from back to front. portrait sets the order: ground,
 * back hair, shoulders, clothes and neck, ears and head, front hair, and last the face with its
 * glasses and phones. Optional parts yield undefined or false and are filtered out before joining.
 * The result has no svg element around it, so the caller has to supply one.
 */
import { hair, type HairName } from './hair.ts';
import { circle, fill, line } from './svg.ts';

export interface Look {
  ground: string;
  skin: string;
  hair: HairName;
  /** Colour of hair, or of the cap. */
  tone: string;
  top: string;
  /**
   * All but roll are drawn by clothes; roll adds no shape and instead colours the neck like the
   * top.
   */
  wear?: 'coat' | 'hood' | 'roll' | 'stripes' | 'tie';
  /** Second colour of what is worn. */
  trim?: string;
  /** Their colour. */
  glasses?: string;
  beard?: boolean;
  rings?: string;
  phones?: string;
  mouth?: 'smile' | 'laugh' | 'calm';
}

/**
 * This outline and the shoulders run down to 84, past the 80 of the picture, so no gap shows at
 * the lower edge.
 */
const collar = 'M31 62.500L40 76l9-13.500 8 1.800L46 84H34L23 64.300z';
const shoulders = 'M8 84c1.500-15 13-22 32-22s30.500 7 32 22z';

function clothes({ wear, trim = '#ffffff' }: Look): string {
  if (wear === 'coat') return fill(collar, trim);
  // The collar stays white here and trim colours the tie, whereas a coat's collar takes trim
  // itself.
  if (wear === 'tie') return fill(collar, '#ffffff') + fill('M38 71h4l2 13h-8z', trim);
  if (wear === 'hood') {
    return (
      fill('M22 68c2-9 8-12 18-12s16 3 18 12c-5 5-11 7-18 7s-13-2-18-7z', trim) + line('M35 74v8M45 74v8', trim, 1.6)
    );
  }
  if (wear === 'stripes') return line('M14 74c16 5 36 5 52 0M10 81c18 5 42 5 60 0', trim, 3);
  return '';
}

const mouths = {
  smile: line('M36.500 43.800c2.200 1.700 4.800 1.700 7 0', '#8a4a3c', 1.5),
  laugh:
    fill('M35.500 42.800h9c-.6 3.400-2.300 4.900-4.500 4.900s-3.900-1.500-4.500-4.900z', '#8a3f36') +
    fill('M36.800 42.800h6.400l-.3 1.500h-5.800z', '#fff'),
  calm: line('M37 44.500h6', '#8a4a3c', 1.5),
};

const beard =
  'M27 40c1 9 6 13.500 13 13.500S52 49 53 40c-2 3.600-4.600 4-7 3.200-3.600-1.200-8.400-1.200-12 0-2.400.8-5 .4-7-3.200z';

function face(look: Look): string {
  const { glasses, rings, phones } = look;
  // A beard brings its own mouth, a line in the colour of the skin, so look.mouth is not read for
  // a bearded face.
  return [
    circle(34, 35.5, 1.5, '#2a2320') + circle(46, 35.5, 1.5, '#2a2320'),
    look.beard &&
      fill(beard, look.tone, 'opacity=".9"') + line('M36.500 45.300c2.200 1.400 4.800 1.400 7 0', look.skin, 1.4),
    !look.beard && mouths[look.mouth ?? 'smile'],
    glasses &&
      `<g fill="none" stroke="${glasses}" stroke-width="1.500"><circle cx="33.800" cy="35.800" r="5"/><circle cx="46.200" cy="35.800" r="5"/><path d="M38.800 35c.8-.6 1.600-.6 2.400 0"/></g>`,
    rings && circle(25, 41.5, 1.5, rings) + circle(55, 41.5, 1.5, rings),
    phones &&
      line('M23.500 34C23 19 30 11.500 40 11.500S57 19 56.500 34', phones, 3) +
        `<g fill="${phones}"><rect x="20" y="31" width="6.500" height="12" rx="3"/><rect x="53.500" y="31" width="6.500" height="12" rx="3"/></g>`,
  ]
    .filter(Boolean)
    .join('');
}

/** A face, on 80 by 80. */
export function portrait(look: Look): string {
  const { ground, skin, top, wear } = look;
  // Hair comes as two layers: the first goes under shoulders and head, the second over the head
  // but beneath the face, so glasses lie on top of a fringe.
  const [back, over] = hair[look.hair](look.tone);
  const neck = wear === 'roll' ? top : skin;
  // A hood is painted after the neck, since it would otherwise be cut by it, and a shorter piece
  // of skin is then laid over the hood. Other clothes go under the neck. Without the filter, join
  // would write the word false into the markup.
  return [
    `<rect width="80" height="80" fill="${ground}"/>`,
    back,
    fill(shoulders, top),
    wear !== 'hood' && clothes(look),
    fill('M33 47h14v14.500c0 4-3 7.500-7 7.500s-7-3.500-7-7.500z', neck),
    wear === 'hood' &&
      clothes(look) + fill('M33.500 52h13v8c0 3.500-2.800 6.500-6.500 6.500s-6.500-3-6.500-6.500z', skin),
    fill('M33 51c4 4 10 4 14 0v5c-4 4-10 4-14 0z', '#000', 'opacity=".1"'),
    circle(25.5, 36.5, 3, skin) + circle(54.5, 36.5, 3, skin),
    fill(
      'M25.500 32c0-10 5.500-15.500 14.500-15.500S54.500 22 54.500 32c0 11.500-6 20.500-14.500 20.500S25.500 43.500 25.500 32z',
      skin,
    ),
    over,
    face(look),
  ]
    .filter(Boolean)
    .join('');
}
