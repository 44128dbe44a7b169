import { box, circle, fill, group, line, picture } from '../../server/files/drawings/svg.ts';

/** Colour and sign of each qualification, the sign white on 24 by 24. */
const signs: Record<string, [color: string, sign: string]> = {
  securities_analyst: ['#1b61e6', line('M5 17l4.500-5.500 3.500 3 6-7.500M14.500 7H19v4.500', '#fff', 2.2)],
  fund_manager: ['#0f7f77', line('M12 4v8l6.500 4.500M12 4a8 8 0 1 0 .1 0', '#fff', 2.2)],
  futures_adviser: [
    '#b4643a',
    line('M7 4v3m0 8v5M17 4v5m0 6v5', '#fff', 2) +
      box(4.5, 7, 5, 8, '#fff', 'rx="1"') +
      box(14.5, 9, 5, 6, '#fff', 'rx="1"'),
  ],
  economist: ['#5a4b96', line('M5 4.500V19h14.500M7 8c6 .5 8.500 4 11 8.500M8 16.500c4-.5 7.500-4 10-9', '#fff', 2.1)],
  accountant: [
    '#33567a',
    box(5.5, 3.5, 13, 17, 'none', 'rx="2" stroke="#fff" stroke-width="2"') +
      line('M9 7.500h6M9 12h.1M12 12h.1M15 12h.1M9 16h.1M12 16h.1M15 16h.1', '#fff', 2.1),
  ],
  financial_press: [
    '#a5324a',
    line('M4.500 6h12v13h-10a2 2 0 0 1-2-2zM16.500 10h3v7a2 2 0 0 1-2 2h-1M7.500 10h6M7.500 13.500h6', '#fff', 2),
  ],
};

/** The large mark, a shield, and the small one for the corner of an avatar. */
export const qualifications = Object.entries(signs).flatMap(([code, [color, sign]]): [string, string][] => [
  [
    code,
    picture(
      48,
      48,
      fill('M24 3L6 9.500v14C6 34 13.500 41.500 24 46c10.500-4.500 18-12 18-22.500v-14z', color) +
        group('translate(10.800 10) scale(1.100)', sign),
    ),
  ],
  [
    `${code}_small`,
    picture(
      28,
      28,
      circle(14, 14, 14, '#fff') + circle(14, 14, 12, color) + group('translate(5.600 5.600) scale(.7)', sign),
    ),
  ],
]);
