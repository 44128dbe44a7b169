/*
 * Builds animal portraits out of plain SVG shapes, as strings put together once when the module
 * loads. They are bodies without an svg element around them; whoever uses them adds the frame and
 * the size. Within each portrait the order is the depth: the ground first, then body, head and
 * face, since later shapes cover earlier ones. The keys are part of avatar names such as
 * "animal-fox", so renaming one breaks the avatars that use it.
 */
import { box, circle, ellipse, fill, line } from './svg.ts';

/**
 * Opaque and as large as the field, so it has to come first: anything drawn before it would
 * vanish.
 */
const ground = (color: string) => box(0, 0, 80, 80, color);
/**
 * `apart` is the distance from the middle line and not between the eyes: 8 puts them at x 32 and
 * 48. The dark pupil follows its iris, or it would be hidden beneath it.
 */
const eyes = (y: number, apart: number, color: string) =>
  [40 - apart, 40 + apart].map((x) => circle(x, y, 3.2, color) + circle(x, y, 1.3, '#1d1f25')).join('');
/**
 * Plain dark eyes for faces seen from the front, again mirrored around x 40: 7 gives 33 and 47.
 * Animals seen from the side, such as the fish, place their single eye themselves.
 */
const dots = (y: number, apart: number) => [40 - apart, 40 + apart].map((x) => circle(x, y, 1.9, '#2a2320')).join('');

/**
 * The body runs down to y 84, past the edge of the field, so no gap shows at the bottom. `marks`
 * go over the coat but under the eyes and nose, so stripes can cross the forehead without covering
 * the face. Cats that give none are of one colour.
 */
const cat = (wall: string, coat: string, eye: string, marks = '') =>
  ground(wall) +
  fill('M22 84c0-24 4-34 18-34s18 10 18 34z', coat) +
  fill('M22 18l9 8h18l9-8 1 21c0 11-8 18-19 18s-19-7-19-18z', coat) +
  marks +
  eyes(38, 8, eye) +
  fill('M38 45h4l-2 2.500z', '#e8a59a');

/** Pets and animals that stand for their people, on 80 by 80. */
export const creatures: Record<string, string> = {
  cat: cat('#f1dfc4', '#3b3f49', '#f2c14e'),
  cat2: cat(
    '#cfe0ea',
    '#e39a54',
    '#5f8f5a',
    line('M40 21v8M33.500 22.500l1.500 6M46.500 22.500l-1.500 6', '#b86f2f', 2.4) +
      fill('M30 48c3 6 17 6 20 0-3-4-17-4-20 0z', '#fbe6cf'),
  ),
  dog:
    ground('#dfe8d6') +
    fill('M20 84c1-18 8-26 20-26s19 8 20 26z', '#f3ede2') +
    fill('M23 36c0-13 7-20 17-20s17 7 17 20-6 23-17 23-17-10-17-23z', '#f3ede2') +
    fill(
      'M25 20c-9 0-12 10-10 24 1 5 7 5 9 0 2-6 3-14 7-20zM55 20c9 0 12 10 10 24-1 5-7 5-9 0-2-6-3-14-7-20z',
      '#b07a4a',
    ) +
    dots(36, 7) +
    ellipse(40, 44, 4, 3, '#2a2320') +
    line('M40 47v3c-2 3-5 3-7 1M40 50c2 3 5 3 7 1', '#2a2320', 1.6),
  fox:
    ground('#d4e0e6') +
    fill('M22 84c1-18 8-26 18-26s17 8 18 26z', '#d9763a') +
    fill('M18 14l14 11h16l14-11c2 14 0 24-4 31-4 6-12 14-18 14s-14-8-18-14c-4-7-6-17-4-31z', '#d9763a') +
    fill('M21 42c6-1 13 3 19 17-9-1-16-8-19-17zM59 42c-6-1-13 3-19 17 9-1 16-8 19-17z', '#fbf1e4') +
    dots(40, 9) +
    circle(40, 55.5, 3, '#2a2320'),
  bear:
    ground('#e8ddcf') +
    circle(25, 23, 8, '#8a6a52') +
    circle(55, 23, 8, '#8a6a52') +
    circle(25, 23, 4, '#c39f83') +
    circle(55, 23, 4, '#c39f83') +
    fill('M16 86c1-20 10-30 24-30s23 10 24 30z', '#8a6a52') +
    circle(40, 38, 21, '#8a6a52') +
    ellipse(40, 46, 10, 8, '#dcc3aa') +
    dots(36, 9) +
    ellipse(40, 43, 3.4, 2.4, '#2a2320') +
    line('M40 45.500v2.500c1.500 2 3 2 4.500 1M40 48c-1.500 2-3 2-4.500 1', '#2a2320', 1.4),
  ox:
    ground('#cfdccf') +
    line('M22 28c-8-2-9-9-6-14M58 28c8-2 9-9 6-14', '#e9e2d2', 6) +
    fill('M14 84c2-18 12-24 26-24s24 6 26 24z', '#7b5038') +
    fill('M24 34c0-9 6-14 16-14s16 5 16 14c0 6-3 10-4 16-1 8-5 12-12 12s-11-4-12-12c-1-6-4-10-4-16z', '#7b5038') +
    fill('M24 30c-8-2-12 1-13 6 5 3 10 2 14-1zM56 30c8-2 12 1 13 6-5 3-10 2-14-1z', '#633d29') +
    ellipse(40, 53, 10.5, 7.5, '#e3bfa3') +
    dots(38, 8.5) +
    ellipse(36, 53, 1.6, 2, '#7b5038') +
    ellipse(44, 53, 1.6, 2, '#7b5038'),
  bird:
    ground('#f3e7cf') +
    line('M8 62c20 4 44 4 66-3', '#8c6b4f', 4) +
    fill(
      'M22 40c0-14 8-22 19-22 9 0 14 5 15 12l9 4-9 3c-1 13-9 20-19 20-5 0-9-2-12-5L10 64c2-9 6-15 12-24z',
      '#3f6ea5',
    ) +
    fill('M28 42c7-8 17-7 23 0-6 9-16 10-23 0z', '#7fa6d6') +
    circle(47, 28, 2.4, '#fff') +
    line('M36 57v5M43 57v4', '#8c6b4f', 2),
  fish:
    ground('#cfe6ea') +
    fill('M12 40c8-15 20-20 32-20 10 0 18 8 24 20-6 12-14 20-24 20-12 0-24-5-32-20z', '#e8805a') +
    fill('M20 40L6 27c-2 9-2 17 0 26z', '#d0623f') +
    fill('M34 21c5 8 5 30 0 38 4 .8 7 1 10 1 3-12 3-28 0-40-3 0-6 .3-10 1z', '#fbf1e6') +
    circle(57, 36, 3, '#fff') +
    circle(57.6, 36, 1.5, '#1d1f25') +
    circle(66, 20, 3, '#fff', 'opacity=".7"') +
    circle(71, 12, 2, '#fff', 'opacity=".7"'),
  whale:
    ground('#d7e5f4') +
    fill('M0 60c10-5 18-5 27 0s18 5 27 0 17-5 26 0v20H0z', '#7fa6d6') +
    fill(
      'M10 46c4-16 18-22 31-20 13 1 19 8 20 16 5-1 8-5 8-11 4 5 6 6 10 6-2 10-8 18-18 19-8 8-38 9-47 1-3-3-5-7-4-11z',
      '#2f5485',
    ) +
    fill('M11 51c10 8 30 9 45 5-10 9-40 10-45-5z', '#e9f1fa') +
    circle(22, 43, 1.9, '#fff') +
    line('M33 22c0-6-4-9-9-8M33 22c0-6 4-9 9-8', '#2f5485', 2.4),
};
