/** Ends early when a lost network is there again. */
const pauseWhileLost = (pause: number): Promise<void> =>
  new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      window.removeEventListener('online', goOn);
      resolve();
    };
    const timer = setTimeout(goOn, pause);
    window.addEventListener('online', goOn);
  });

/** Asks until there is an answer: what a lost line has swallowed must not be missing for the whole run. */
export async function insist<Answer>(ask: () => Promise<Answer>, pause: number): Promise<Answer> {
  try {
    return await ask();
  } catch {
    await pauseWhileLost(pause);
    return insist(ask, pause);
  }
}
