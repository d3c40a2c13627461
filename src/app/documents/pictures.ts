export interface Size {
  readonly width: number;
  readonly height: number;
}

/** The size at which a picture keeps within the limits: its width where it lies, its height where it stands. */
export function fitWithin({ width, height }: Size, limits: Size): Size {
  const longer = width > height ? 'width' : 'height';
  const scale = Math.min(1, limits[longer] / { width, height }[longer]);
  return { width: Math.trunc(width * scale), height: Math.trunc(height * scale) };
}

/** Draws a picture anew, small enough to be sent. Fails when the browser can't read it. */
export async function resizePicture(address: string, type: string, limits: Size): Promise<string> {
  const image = new Image();
  image.src = address;
  await image.decode();
  const { width, height } = fitWithin({ width: image.naturalWidth, height: image.naturalHeight }, limits);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  // What is transparent would turn black, and the writing on it could not be read.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(image, 0, 0, width, height);
  return canvas.toDataURL(type);
}

/** What a data address holds. */
export const base64Of = (address: string) => address.slice(address.indexOf(',') + 1);
