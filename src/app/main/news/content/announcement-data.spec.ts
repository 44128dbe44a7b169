import { parseTime, readAnnouncement } from './announcement-data';

const announcement = { title: '休市安排', page_time: 1_798_765_432, content: '<p>涨跌 5%25 以内</p>' };
const text = JSON.stringify(announcement);

it.each([
  ['encoded twice, as callers of the client do', encodeURIComponent(text)],
  ['encoded once', text],
])('reads what was %s', (_how, data) => expect(readAnnouncement(data)).toEqual(announcement));

it.each(['', 'null', '7', '[]', '{}', '%E0%A4%A', '{"title":', '{"title":{"a":1}}', '{"content":5}'])(
  'finds no announcement in %s',
  (data) => expect(readAnnouncement(data)).toBeUndefined(),
);

it('shows the start of the epoch, and no time that is none', () => {
  expect(parseTime(0)).toMatch(/^19(70|69)-\d\d-\d\d \d\d:00:00$/);
  expect(parseTime(readAnnouncement('{"title":"a"}')?.page_time ?? 0)).toBe('');
});
