/*
 * Holds a fixed set of small pictures as SVG markup, looked up by name. Unlike the scenes, they
 * use no Paint and no random numbers: the strings are built once, when the module loads, and stay
 * the same. Each starts with a full coloured square and stacks its shapes on it, later ones on
 * top. The markup has no svg element of its own, so whoever shows it must supply one with a view
 * of 80 by 80.
 */
import { box, circle, ellipse, fill, line } from './svg.ts';

/**
 * Has to come first in a picture, since it covers the whole square and would hide whatever was
 * painted before it.
 */
const ground = (color: string) => box(0, 0, 80, 80, color);

/** Small things that stand for their people, on 80 by 80. */
export const things: Record<string, string> = {
  book:
    ground('#d9e2ec') +
    fill('M12 24c10-4 20-4 28 2 8-6 18-6 28-2v34c-10-4-20-4-28 2-8-6-18-6-28-2z', '#fbf8f1') +
    line('M40 26v34', '#c9bfa8', 2) +
    line('M19 33c5-1 10-1 14 1M19 41c5-1 10-1 14 1M47 34c4-2 9-2 14-1M47 42c4-2 9-2 14-1', '#8a93a6', 2.4) +
    fill('M54 22l7 1v14l-3.500-3-3.500 2z', '#c4645a'),
  cup:
    ground('#ead9c6') +
    ellipse(40, 61, 25, 5, '#cdb79d') +
    fill('M20 30h36v14c0 10-7 16-18 16s-18-6-18-16z', '#fdfcfa') +
    line('M56 34c10-1 10 14-2 14', '#fdfcfa', 5) +
    ellipse(38, 30, 18, 5, '#7a5038') +
    line('M32 21c-3-4 3-6 0-10M42 21c-3-4 3-6 0-10', '#fff', 2.4, 'opacity=".8"'),
  orange:
    ground('#dcebd8') +
    circle(40, 45, 22, '#f0963c') +
    circle(33, 38, 5, '#fbbd78', 'opacity=".7"') +
    line('M40 25c0-4 1-7 3-9', '#7a5a34', 3) +
    fill('M43 20c4-8 12-9 18-6-3 7-11 10-18 6z', '#4e8f56'),
  sprout:
    ground('#f1e7d2') +
    fill('M22 56h36l-5 20H27z', '#b9694a') +
    fill('M20 50h40v8H20z', '#cc7d5c') +
    line('M40 50V28', '#4e8f56', 3.4) +
    fill('M40 34c-2-12-11-16-21-15 1 11 9 17 21 15zM40 29c2-11 10-16 20-15 0 11-8 17-20 15z', '#6db071'),
  bowl:
    ground('#e5e0ea') +
    fill('M12 38h56c0 17-10 26-28 26S12 55 12 38z', '#3f6ea5') +
    fill('M28 62h24v5H28z', '#345c8b') +
    ellipse(40, 38, 28, 7, '#f4e6c6') +
    line('M22 37c5-4 8 3 13-1s8 3 13-1 6 2 9 0', '#dca94e', 2.6) +
    circle(48, 36, 4, '#fff') +
    circle(48, 36, 2, '#f0963c') +
    line('M56 32L72 10M51 31L64 8', '#8c5a3c', 2.6),
  board:
    ground('#c9b593') +
    box(9, 14, 62, 44, '#8c6b4f', 'rx="2"') +
    box(12, 17, 56, 38, '#2f5a4c') +
    line('M19 46l10-11 9 6 14-16', '#f3f1e6', 2.6) +
    line('M52 25h-6M52 25v6', '#f3f1e6', 2.6) +
    line('M19 25h14', '#f3e28a', 2.6) +
    box(18, 58, 10, 3, '#fff'),
};
