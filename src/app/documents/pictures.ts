export interface Size {
  readonly width: number;
  readonly height: number;
}

/** Scales a size down to the limits. Only the longer side is compared with its limit. */
export function fitWithin({ width, height }: Size, limits: Size): Size {
  const longer = width > height ? 'width' : 'height';
  const scale = Math.min(1, limits[longer] / { width, height }[longer]);
  return { width: Math.trunc(width * scale), height: Math.trunc(height * scale) };
}

/** Redraws an image within the limits and returns a data URL. Fails if the browser can't decode the image. */
export async function resizePicture(address: string, type: string, limits: Size): Promise<string> {
  const image = new Image();
  image.src = address;
  await image.decode();
  const { width, height } = fitWithin({ width: image.naturalWidth, height: image.naturalHeight }, limits);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  // JPEG has no transparency: without a background, transparent areas become black and texts unreadable.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(image, 0, 0, width, height);
  return canvas.toDataURL(type);
}

/** The base64 content of a data URL. */
export const base64Of = (address: string) => address.slice(address.indexOf(',') + 1);
