/** What the player reads, as far as it reaches out of the file. */
interface AnimationData {
  layers: unknown[];
  fonts?: { list: { fPath?: string }[] };
  assets?: { p?: string; u?: string; e?: number }[];
}

const texts = new Map<string, Promise<string>>();

async function fetchText(address: string): Promise<string> {
  const response = await fetch(address, { credentials: 'omit', referrerPolicy: 'no-referrer' });
  if (!response.ok) throw new Error(`${response.status} for ${address}`);
  return response.text();
}

/**
 * An animation, which may come from anybody's server: fetched without saying who asks, and without the style sheets that
 * its fonts could bring along. Each call gives a new copy, because the player writes into it.
 */
export async function loadAnimation(address: string): Promise<AnimationData> {
  const text = texts.get(address) ?? fetchText(address);
  texts.set(address, text);
  try {
    const data = JSON.parse(await text) as AnimationData;
    if (!Array.isArray(data.layers)) throw new Error(`${address} is no animation`);
    for (const font of data.fonts?.list ?? []) font.fPath = '';
    // Pictures that are not inside the file lie beside it.
    for (const asset of data.assets ?? []) {
      if (asset.p && !asset.e) asset.u = new URL(asset.u ?? '', new URL(address, location.href)).href;
    }
    return data;
  } catch (reason) {
    texts.delete(address);
    throw reason;
  }
}
