/*
 * Builds, once at module load, a lookup from a short key to a string of SVG drawing pieces. Each
 * entry starts with plate, which fills the whole square, and then appends shapes with +, so the
 * order of the sum is the paint order and a later piece covers an earlier one. Some details are
 * gaps painted in the plate's own colour, such as the vein in leaf and the disc in star; a new
 * plate colour there has to be repeated in those pieces.
 */
import { box, circle, ellipse, fill, line, repeat } from './svg.ts';

/**
 * Has to come first in a sum: it covers the full square from 0,0 and would hide whatever was
 * painted before it.
 */
const plate = (color: string) => box(0, 0, 80, 80, color);

/** Marks of institutions, studios and the house, on 80 by 80. */
export const logos: Record<string, string> = {
  wave:
    plate('#163a6b') +
    line('M18 33c7-7 15-7 22 0s15 7 22 0', '#fff', 4.5) +
    line('M18 45c7-7 15-7 22 0s15 7 22 0', '#fff', 4.5, 'opacity=".7"') +
    line('M18 57c7-7 15-7 22 0s15 7 22 0', '#fff', 4.5, 'opacity=".4"'),
  bars: plate('#0f2f2c') + line('M20 56V40m13 16V26m14 30V34m13 22V20', '#7fe0b8', 6),
  ai:
    plate('#e2ecfd') +
    fill('M40 16l6.500 17.500L64 40l-17.500 6.500L40 64l-6.500-17.500L16 40l17.500-6.500z', '#1b61e6'),
  river: plate('#a5322c') + line('M27 17v20c0 12-2 19-8 26M40 17v46M53 17v46', '#fff', 5.5),
  peak:
    plate('#22303f') + fill('M12 60l19-32 9 14 7-11 21 29z', '#e7c97c') + fill('M31 28l6 9.500-4 3-3-3-4 2z', '#fff'),
  leaf:
    plate('#e6f1e2') +
    fill('M18 60c-3-26 12-42 44-42 2 30-14 46-36 42z', '#2f8a57') +
    line('M18 66c7-16 17-27 30-35', '#e6f1e2', 3.4),
  star:
    plate('#12254d') +
    fill('M40 13l5.600 21.400L67 40l-21.400 5.600L40 67l-5.600-21.400L13 40l21.400-5.600z', '#fff') +
    circle(40, 40, 5, '#12254d'),
  sail:
    plate('#e9f2fb') +
    fill('M42 12c13 12 18 25 17 40H42z', '#1f6fb5') +
    fill('M37 22v30H19c2-12 8-22 18-30z', '#6fb0e2') +
    line('M15 60c9 6 41 6 50 0', '#123f6b', 4.5),
  sun:
    plate('#fff4e0') +
    fill('M18 52a22 22 0 0 1 44 0z', '#e8792f') +
    line('M12 60h56M22 68h36', '#e8792f', 4) +
    repeat(5, (at) => {
      // Spreads five rays evenly over the upper half circle. The step is 36 degrees and the first
      // ray stands at 18, so at = 0 to 4 gives 18, 54, 90, 126 and 162, and none lies flat on the
      // horizon.
      const turn = Math.PI * (0.1 + at * 0.2);
      // SVG's y axis points down, so the sine is negated to send the rays upwards.
      const [x, y] = [Math.cos(turn), -Math.sin(turn)];
      // Starts 28 from the dome's centre at 40,52, clear of its radius of 22, and runs 7 further
      // out. For at = 2 the direction is 0,-1, which gives M40.0 24.0l0.0 -7.0; toFixed drops the
      // tiny remainder that the cosine leaves there.
      return line(
        `M${(40 + x * 28).toFixed(1)} ${(52 + y * 28).toFixed(1)}l${(x * 7).toFixed(1)} ${(y * 7).toFixed(1)}`,
        '#e8792f',
        4,
      );
    }),
  deer:
    plate('#f0ece4') +
    line(
      'M40 64V44M40 50C28 48 22 38 22 16M40 50c12-2 18-12 18-34M24 32l-10-6M56 32l10-6M30 43l-1-13M50 43l1-13',
      '#5b4636',
      4.5,
    ),
  grain:
    plate('#2f5b46') +
    line('M40 68V26', '#f0d588', 3.4) +
    repeat(
      4,
      (at) =>
        ellipse(31, 28 + at * 10, 8, 4, '#f0d588', `transform="rotate(42 31 ${28 + at * 10})"`) +
        ellipse(49, 28 + at * 10, 8, 4, '#f0d588', `transform="rotate(-42 49 ${28 + at * 10})"`),
    ) +
    ellipse(40, 18, 4, 8, '#f0d588'),
  house: plate('#1b61e6') + line('M20 22l20 37 20-37', '#fff', 8) + circle(40, 22, 5, '#ffd27a'),
  paper:
    plate('#f2f4f8') + fill('M22 14h28l10 10v42H22z', '#1b61e6') + line('M30 32h22M30 42h22M30 52h13', '#fff', 3.6),
  gift:
    plate('#fdeecb') +
    box(17, 36, 46, 28, '#d9534a', 'rx="3"') +
    box(13, 26, 54, 12, '#e5675e', 'rx="3"') +
    box(36, 26, 8, 38, '#f7d488') +
    line('M40 26c-4-12-18-12-16-4 1 4 9 4 16 4 7 0 15 0 16-4 2-8-12-8-16 4z', '#f7d488', 4),
  steps: plate('#e9e6f5') + fill('M14 64V52h13V40h13V28h13V16h13v48z', '#5a4b96'),
  drop:
    plate('#1d2026') +
    fill('M40 12c11 15 18 25 18 35a18 18 0 0 1-36 0c0-10 7-20 18-35z', '#e0a94a') +
    line('M30 47c0 6 3 10 8 11', '#fff', 3.4, 'opacity=".8"'),
  wind:
    plate('#dcebee') +
    line('M12 32h32c12 0 12-16 2-15-4 0-6 3-6 6M12 44h46c12 0 12 17 1 16-5-1-6-4-6-7M12 56h22', '#2f6f80', 5),
  stone:
    plate('#e7e3dc') +
    fill('M12 60c0-9 6-14 14-14h28c8 0 14 5 14 14z', '#6b6f78') +
    fill('M22 45c0-8 6-12 12-12h13c7 0 12 4 12 12z', '#8f949e') +
    ellipse(41, 25, 11, 7, '#b9bdc6'),
  code:
    plate('#1f2430') +
    line('M29 25L14 40l15 15M51 25l15 15-15 15', '#7fb2ff', 5.5) +
    line('M45 21L35 59', '#f2c14e', 4.5),
};
