/** A picture of 210 points for a tile, as a data address that fits into the storage; "" for what no browser can draw. */
export async function smallPreview(file: Blob): Promise<string> {
  if (!('Worker' in window)) return '';
  const worker = new Worker(new URL('./small-preview.worker', import.meta.url), { type: 'module' });
  const address = await new Promise<string>((resolve) => {
    worker.onmessage = ({ data }: MessageEvent<string>) => resolve(data);
    worker.onerror = () => resolve('');
    worker.postMessage(file);
  });
  worker.terminate();
  return address;
}
