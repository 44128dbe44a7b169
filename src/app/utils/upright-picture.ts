export interface UprightPicture {
  file: File;
  width: number;
  height: number;
}

/**
 * A photo as it is meant to be seen, with no side longer than `longest`: phones store what was taken sideways with a mark
 * that says how to turn it, and a photo of 48 megapixels is more than a web view can cut. Undefined when it is no picture.
 */
export async function uprightPicture(photo: Blob, longest: number): Promise<UprightPicture | undefined> {
  const address = URL.createObjectURL(photo);
  try {
    const image = new Image();
    image.src = address;
    await image.decode();
    const scale = Math.min(1, longest / Math.max(image.naturalWidth, image.naturalHeight));
    const [width, height] = [image.naturalWidth, image.naturalHeight].map((side) =>
      Math.max(1, Math.round(side * scale)),
    );
    return await drawn(image, width ?? 1, height ?? 1);
  } catch {
    return undefined;
  } finally {
    URL.revokeObjectURL(address);
  }
}

async function drawn(image: HTMLImageElement, width: number, height: number): Promise<UprightPicture | undefined> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, width, height);
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.95));
  return blob ? { file: new File([blob], 'picture.jpg', { type: blob.type }), width, height } : undefined;
}
