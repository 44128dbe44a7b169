/*
 * Takes two paragraphs of HTML through slides to a finished film, then reads the film's own bytes
 * to check its length and its whole pictures.
 */
import { expect, test } from 'vitest';
import { filmOfSlides, pointsOf, slidesOf, talkLength } from './talk.ts';

test('a film lasts as long as its course says, with a slide for each paragraph', async () => {
  const points = pointsOf(
    '<p>支撑不是地板。[21]</p><p>A &lt;second&gt; point that takes longer to say than the first.</p>',
  );
  expect(points).toEqual(['支撑不是地板。', 'A <second> point that takes longer to say than the first.']);
  const teacher = { nickname: '许明远老师', position: '', avatar: '', face: '' };
  const film = await filmOfSlides(slidesOf({ title: '支撑', points, teacher, kind: 'lesson' }));
  const about = film.indexOf('mvhd');
  const [steps, length] = [film.readUInt32BE(about + 16), film.readUInt32BE(about + 20)];
  expect(length / steps).toBe(talkLength(points, 'lesson'));
  // Each slide begins whole, and another whole picture would follow only after 768 pictures, or
  // 192 seconds.
  const whole = film.indexOf('stss');
  expect(film.readUInt32BE(whole + 8)).toBe(1 + points.length);
});
