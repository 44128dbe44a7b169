/** Asks until there is an answer: what a lost line has swallowed must not be missing for the whole run. */
export async function insist<Answer>(ask: () => Promise<Answer>, pause: number): Promise<Answer> {
  try {
    return await ask();
  } catch {
    await new Promise((resolve) => setTimeout(resolve, pause));
    return insist(ask, pause);
  }
}
