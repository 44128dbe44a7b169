import { animation, circle, fill, moving, path, stroke } from './lottie.ts';

const size = 72;
const middle = size / 2;
const frames = 60;

/** Something has worked: a disc jumps up, the tick follows, and a ring runs away from both. */
export const doneAnimation = (ground: string, tick: string): object =>
  animation(size, frames, [
    {
      shapes: [path('M-9 0.5 L-3 6.5 L9 -6.5'), stroke(tick, 3.5)],
      position: [middle, middle],
      scale: moving([10, [0, 0]], [24, [115, 115]], [32, [100, 100]]),
      from: 10,
    },
    {
      shapes: [circle(44), fill(ground)],
      position: [middle, middle],
      scale: moving([0, [20, 20]], [16, [108, 108]], [24, [100, 100]]),
    },
    {
      shapes: [circle(44), stroke(ground, moving([12, 4], [34, 0]))],
      position: [middle, middle],
      scale: moving([12, [100, 100]], [34, [155, 155]]),
      from: 12,
      to: 34,
    },
  ]);
