let arrive: () => void;

/** Every text is here, not only those of the first screen; on a lost line it waits no longer than it must. */
export const allTexts = new Promise<void>((resolve) => (arrive = resolve));
export const allTextsArrived = (): void => arrive();
