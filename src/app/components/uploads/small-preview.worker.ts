/**
 * Receives a picture, cuts a square from its middle and posts it back as a JPEG data address.
 */
const side = 210;

/** Draws the middle of a photo small. In a thread of its own: twelve megapixels would stop the keyboard. */
addEventListener('message', ({ data }: MessageEvent<Blob>) => {
  // A failure is answered too, with "", or the page would go on waiting for a message.
  void drawn(data)
    .catch(() => '')
    .then((address) => postMessage(address));
});

async function drawn(file: Blob): Promise<string> {
  const whole = await createImageBitmap(file);
  // The shorter side fills the square: 4000 × 3000 is scaled by 0.07 to 280 × 210.
  const scale = side / Math.min(whole.width, whole.height);
  const canvas = new OffscreenCanvas(side, side);
  const [width, height] = [whole.width * scale, whole.height * scale];
  const paper = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  paper.imageSmoothingQuality = 'medium';
  // The longer side starts at a negative offset, here (210 - 280) / 2 = -35, which cuts 35 off
  // both ends.
  paper.drawImage(whole, (side - width) / 2, (side - height) / 2, width, height);
  return addressOf(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }));
}

const addressOf = (picture: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(picture);
  });
