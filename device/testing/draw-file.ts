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

/** The same JPEG with a note that says how the camera was held. */
export function heldAs(orientation: number, jpeg: File): File {
  const exif = [
    ...new TextEncoder().encode('Exif\0\0II'),
    ...[42, 0, 8, 0, 0, 0, 1, 0],
    ...[0x12, 1, 3, 0, 1, 0, 0, 0, orientation, 0, 0, 0, 0, 0, 0, 0],
  ];
  const header = new Uint8Array([0xff, 0xd8, 0xff, 0xe1, 0, exif.length + 2, ...exif]);
  return new File([header, jpeg.slice(2)], jpeg.name, jpeg);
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
