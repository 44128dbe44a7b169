/*
 * Drives the component with fake timers, since both its pauses and its waiting note depend on the
 * clock.
 */
import { TestBed } from '@angular/core/testing';
import { NewestSaidComponent } from './newest-said.component';

interface Row {
  key: string;
  isOwn?: boolean;
}

const row = (key: string, isOwn = false): Row => ({ key, isOwn });

it('tells what others say now, neither older words nor one’s own, and no more than one can hear', async () => {
  vi.useFakeTimers();
  const talk = TestBed.createComponent(NewestSaidComponent<Row>);
  const show = async (rows: Row[], wait: number) => {
    // The effect sets its timer during the first detection, and the second draws what the timer
    // has said.
    talk.componentRef.setInput('rows', rows);
    talk.detectChanges();
    await vi.advanceTimersByTimeAsync(wait);
    talk.detectChanges();
    return (talk.nativeElement as HTMLElement).textContent.trim();
  };
  talk.componentRef.setInput('wordsOf', ({ key, isOwn }: Row) => (isOwn ? '' : key));
  const rows = [row('b'), row('c')];
  expect(await show(rows, 0)).toBe('');
  // An older row in front leaves the last key as it was, so nothing is said.
  expect(await show([row('a'), ...rows], 0)).toBe('');
  expect(await show([...rows, row('d'), row('e', true)], 0)).toBe('d');
  // "d" holds the floor for 1500 + 150 × 1 = 1650 ms, so after 500 ms the newer rows still wait.
  expect(await show([...rows, row('d'), row('e', true), row('f'), row('g')], 500)).toBe('d');
  // Once the pause is over the newest row is said, and "f" and "g" are skipped.
  expect(await show([...rows, row('d'), row('e', true), row('f'), row('g'), row('h')], 5000)).toBe('h');
  vi.useRealTimers();
});

it('tells that one’s own words wait for as long as they do', async () => {
  vi.useFakeTimers();
  const talk = TestBed.createComponent(NewestSaidComponent<Row>);
  const show = async (note: string) => {
    talk.componentRef.setInput('note', note);
    talk.detectChanges();
    // Exactly as long as a note must last before it is said.
    await vi.advanceTimersByTimeAsync(1000);
    talk.detectChanges();
    return (talk.nativeElement as HTMLElement).textContent.trim();
  };
  talk.componentRef.setInput('rows', []);
  talk.componentRef.setInput('wordsOf', () => '');
  expect(await show('waiting')).toBe('waiting');
  expect(await show('')).toBe('');
  vi.useRealTimers();
});
