const patience = 10_000;

/** A picture that a canvas may draw and give away again. Fails when it doesn't come. */
export function loadPicture(address: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = address;
  const late = new Promise<never>((_, failed) => setTimeout(() => failed(new Error(`late: ${address}`)), patience));
  return Promise.race([picture.decode().then(() => picture), late]);
}

/** For what a drawing can do without. */
export const loadIfThere = (address: string): Promise<HTMLImageElement | undefined> =>
  loadPicture(address).catch(() => undefined);
