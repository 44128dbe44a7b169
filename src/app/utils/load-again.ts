/** Where each player was when it lost its file, and which file that was. */
const places = new WeakMap<HTMLMediaElement, { address: string; at: number }>();

/** Loads a film or a sound once more, and goes on from where it broke off: also when that takes several tries. */
export function loadAgain(player: HTMLMediaElement): void {
  const known = places.get(player);
  const at = player.currentTime || (known?.address === player.src ? known.at : 0);
  const place = { address: player.src, at };
  places.set(player, place);
  player.load();
  const goOn = () => {
    if (places.get(player) !== place || player.src !== place.address) return;
    places.delete(player);
    player.currentTime = at;
  };
  player.addEventListener('loadedmetadata', goOn, { once: true });
}
