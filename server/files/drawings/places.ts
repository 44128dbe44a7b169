import { box, circle, fill, gradient, line, repeat } from './svg.ts';

/** Skies need names of their own where several pictures stand in one document. */
const sky = (name: string, ...colors: string[]) =>
  gradient(`place-${name}`, colors) + box(0, 0, 80, 80, `url(#place-${name})`);

/** Views that people take for a portrait, on 80 by 80. */
export const places: Record<string, string> = {
  hill:
    sky('hill', '#f7c9a0', '#f2e6d8') +
    circle(54, 27, 9, '#fff4e2') +
    fill('M0 58l20-22 13 13 12-9 35 26v14H0z', '#7187a3') +
    fill('M0 68l26-14 22 10 32-8v24H0z', '#40546f'),
  sea:
    sky('sea', '#8fb9dd', '#f3e9d8') +
    circle(26, 40, 8, '#fff6e0') +
    fill('M0 44h80v36H0z', '#3f7aa6') +
    line('M6 54h18M34 52h24M14 63h30M52 66h20M4 73h16', '#cfe3f0', 2, 'opacity=".8"') +
    fill('M52 44V22l14 22zM50 44V28L40 44z', '#fff') +
    fill('M36 46h34l-6 7H42z', '#a4503c'),
  city:
    sky('city', '#38497c', '#d69a8e') +
    fill('M0 80V46h10V32h14v14h6V22h12v24h6V36h14v10h6V28h12v52z', '#232c4e') +
    repeat(14, (at) => box(3 + ((at * 17) % 74), 50 + ((at * 7) % 26), 2.4, 3.2, '#f6c87f')),
  lake:
    sky('lake', '#c8dcea', '#f4f0e4') +
    fill('M0 42l18-16 14 10 18-18 30 24z', '#7f9c98') +
    fill('M0 42h80v38H0z', '#a8c6cf') +
    fill('M0 42l18 9 14-5 18 12 30-16z', '#7f9c98', 'opacity=".4"') +
    fill('M20 62h22l-5 6H25z', '#6b4a35') +
    line('M31 62V50', '#6b4a35', 2),
  field:
    sky('field', '#9cc4e2', '#eef2dd') +
    circle(62, 18, 7, '#fff6d8') +
    fill('M0 44c20-8 46-8 80-2v38H0z', '#d9b44f') +
    line('M40 46L8 80M40 46l-8 34M40 46l14 34M40 46l36 30', '#b98f34', 2.4) +
    fill('M56 42V30l7-5 7 5v12z', '#a4503c'),
  port:
    sky('port', '#9fc0dc', '#fbe2c4') +
    line('M22 56V18M34 56V18M8 16h50M22 30h12', '#33435f', 4) +
    fill('M6 56h66l-8 14H14z', '#273a57') +
    box(40, 46, 12, 9, '#c7604a') +
    box(53, 46, 12, 9, '#d9a24a') +
    box(46, 36, 12, 9, '#5d8a73') +
    fill('M0 68h80v12H0z', '#5f86a8'),
  moon:
    sky('moon', '#111a33', '#3a4a7a') +
    fill('M48 18a19 19 0 1 0 14 30 21 21 0 0 1-14-30z', '#f2e6c4') +
    repeat(9, (at) => circle(8 + ((at * 29) % 66), 8 + ((at * 19) % 56), 1 + (at % 2) * 0.6, '#dbe7ff')),
};
