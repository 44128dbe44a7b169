const side = 210;

/** A picture of 210 points for a tile, as a data address that fits into the storage; "" for what no browser can draw. */
export async function smallPreview(file: Blob): Promise<string> {
  try {
    const whole = await createImageBitmap(file, { resizeWidth: side * 2, resizeQuality: 'medium' });
    const scale = side / Math.min(whole.width, whole.height);
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = side;
    const [width, height] = [whole.width * scale, whole.height * scale];
    canvas.getContext('2d')?.drawImage(whole, (side - width) / 2, (side - height) / 2, width, height);
    whole.close();
    return canvas.toDataURL('image/jpeg', 0.8);
  } catch {
    return '';
  }
}
