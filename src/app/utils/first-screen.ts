let show: () => void;

/** What the first screen doesn't need waits for it: connections, counters, badges. */
export const firstScreen = new Promise<void>((resolve) => (show = resolve));

/** Says that the first screen is there, once its frame is painted; later calls change nothing. */
export const firstScreenShown = (): void => {
  requestAnimationFrame(() => setTimeout(show));
};
