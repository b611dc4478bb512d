import { newCanvas } from '../canvas';

/** A photo of its own size, half black and half white. */
export async function drawFile(
  name: string,
  width: number,
  height: number,
  type = 'image/jpeg',
): Promise<File> {
  const context = newCanvas(width, height, { alpha: false });
  context.fillStyle = 'black';
  context.fillRect(0, 0, width / 2, height);
  const picture = await context.canvas.convertToBlob({ type });
  return new File([picture], name, { type, lastModified: Date.UTC(2024, 5, 1) });
}

/** A red square in the middle of nothing. */
export async function drawLogo(name: string, type = 'image/png'): Promise<File> {
  const context = newCanvas(900, 900);
  context.fillStyle = 'red';
  context.fillRect(300, 300, 300, 300);
  return new File([await context.canvas.convertToBlob({ type })], name, { type });
}

/** How opaque a picture is in its upper left corner, up to 255. */
export async function cornerOpacity(picture: Blob): Promise<number | undefined> {
  const context = newCanvas(9, 9);
  context.drawImage(await createImageBitmap(picture), 0, 0, 9, 9);
  return context.getImageData(0, 0, 1, 1).data[3];
}
