import { loadAgain } from './load-again';

it('goes on where a player has lost its file, however many tries that takes, and begins another file at its start', () => {
  const player = Object.assign(new EventTarget(), {
    src: 'lecture',
    currentTime: 1800,
    load(this: { currentTime: number }) {
      this.currentTime = 0;
    },
  }) as unknown as HTMLMediaElement;
  const isThere = () => player.dispatchEvent(new Event('loadedmetadata'));
  loadAgain(player);
  loadAgain(player);
  isThere();
  expect(player.currentTime).toBe(1800);

  loadAgain(player);
  player.src = 'next lecture';
  player.load();
  isThere();
  expect(player.currentTime).toBe(0);
});
