import type { Drawing } from './smaller-picture';

const probe = 64;

/** Draws a photo small, in a thread of its own: twelve megapixels would stop the keyboard. */
addEventListener('message', ({ data }: MessageEvent<{ file: Blob; drawing: Drawing }>) => {
  void drawn(data.file, data.drawing)
    .catch(() => undefined)
    .then((picture) => postMessage(picture));
});

async function drawn(file: Blob, { side, across = 0, isSquare, quality }: Drawing): Promise<Blob> {
  const whole = await createImageBitmap(file);
  const [shorter, longer] = [Math.min(whole.width, whole.height), Math.max(whole.width, whole.height)];
  const scale = isSquare ? side / shorter : Math.min(1, Math.max(side / longer, across / shorter));
  const [width, height] = [Math.round(whole.width * scale) || 1, Math.round(whole.height * scale) || 1];
  const paper = isSquare ? paperOf(side, side) : paperOf(width, height);
  const { canvas } = paper;
  paper.imageSmoothingQuality = isSquare ? 'medium' : 'high';
  paper.drawImage(whole, (canvas.width - width) / 2, (canvas.height - height) / 2, width, height);
  return canvas.convertToBlob({ type: !isSquare && hasHoles(whole) ? 'image/png' : 'image/jpeg', quality });
}

const paperOf = (width: number, height: number) =>
  new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D;

/** Whether something shines through: a photo has no such place, a sticker has many. */
function hasHoles(whole: ImageBitmap): boolean {
  const paper = paperOf(probe, probe);
  paper.drawImage(whole, 0, 0, probe, probe);
  return paper.getImageData(0, 0, probe, probe).data.some((value, index) => index % 4 === 3 && value < 255);
}
