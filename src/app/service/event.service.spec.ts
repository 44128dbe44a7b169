import { EventService } from './event.service';

it('gives a new listener the last value and then every later one', () => {
  const events = new EventService();
  const heard: unknown[] = [];
  events.getUnreadMsg().subscribe((count) => heard.push(count));
  events.setUnreadMsg(3);
  events.getUnreadMsg().subscribe((count) => heard.push(`late ${count}`));
  events.setUnreadMsg(4);
  expect(heard).toEqual([0, 3, 'late 3', 4, 'late 4']);
  expect(events.unreadMsg).toBe(4);
});
