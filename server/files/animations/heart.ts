import { animation, circle, fill, moving, path, stroke } from './lottie.ts';

/** The heart of our icons, its middle at 0. */
const outline =
  'M0 7.8C0 7.8 -8.2 3.3 -8.2 -2.6C-8.2 -5.2 -6.1 -7.2 -3.6 -7.2C-2.1 -7.2 -0.8 -6.5 0 -5.4C0.8 -6.5 2.1 -7.2 3.6 -7.2C6.1 -7.2 8.2 -5.2 8.2 -2.6C8.2 3.3 0 7.8 0 7.8Z';
const size = 204;
const middle = size / 2;
const frames = 120;

/** The place at a distance from the middle; 0 degrees is straight up. */
const away = (degrees: number, distance: number) => {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [middle + distance * Math.cos(angle), middle + distance * Math.sin(angle)].map(Math.round);
};

const heart = (colour: string) => [path(outline), stroke(colour, 1.5), fill(colour)];

/** Small hearts that rise and lean a little, each a bit later than the one before. */
const rising = (colours: string[]) =>
  [-14, 16, -34, 36, 2].map((lean, index) => {
    const from = 10 + index * 7;
    const grown = [48 + (index % 3) * 18, 48 + (index % 3) * 18];
    return {
      shapes: heart(colours[index % colours.length] ?? ''),
      position: moving([from, away(lean, 14)], [from + 62, away(lean, 74 + (index % 3) * 9)]),
      scale: moving([from, [0, 0]], [from + 18, grown], [from + 62, grown]),
      rotation: moving([from, 0], [from + 62, lean / 2]),
      opacity: moving([from, 100], [from + 34, 100], [from + 62, 0]),
      from,
      to: from + 63,
    };
  });

const sparks = (colours: string[]) =>
  [0, 45, 90, 135, 180, 225, 270, 315].map((degrees, index) => ({
    shapes: [circle(index % 2 ? 4 : 6), fill(colours[index % colours.length] ?? '')],
    position: moving([12, away(degrees + 22, 22)], [34, away(degrees + 22, index % 2 ? 32 : 42)]),
    scale: moving([12, [20, 20]], [20, [100, 100]], [40, [0, 0]]),
    from: 12,
    to: 40,
  }));

/** A like: the heart jumps up, sparks fly, small hearts rise, and the icon's own heart is left. */
export const heartAnimation = (accent: string, others: string[]): object =>
  animation(size, frames, [
    {
      shapes: heart(accent),
      position: [middle, middle],
      scale: moving([0, [30, 30]], [12, [160, 160]], [24, [64, 64]], [34, [82, 82]], [42, [75, 75]]),
    },
    ...sparks([accent, ...others]),
    {
      shapes: [circle(36), stroke(accent, moving([4, 7], [26, 0]))],
      position: [middle, middle],
      scale: moving([4, [30, 30]], [26, [165, 165]]),
      opacity: 60,
      from: 4,
      to: 26,
    },
    ...rising([accent, ...others]),
  ]);
