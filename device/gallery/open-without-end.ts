import { newCanvas } from '../canvas';

const END_OF_JPEG = new Uint8Array([0xff, 0xd9]);

/** Many JPEGs lack nothing but the mark at their end, on which browsers insist. */
export async function openWithoutEnd(jpeg: Blob): Promise<ImageBitmap> {
  const picture = await createImageBitmap(new Blob([jpeg, END_OF_JPEG]));
  if (!lacksPixels(picture)) return picture;
  picture.close();
  throw new Error('A part of the photo is missing');
}

/** What is missing is of one grey, which reaches a corner whichever way the photo is turned. */
function lacksPixels(picture: ImageBitmap): boolean {
  const corners = newCanvas(2, 2);
  for (const x of [0, 1]) {
    for (const y of [0, 1]) {
      const [left, top] = [x * (picture.width - 1), y * (picture.height - 1)];
      corners.drawImage(picture, left, top, 1, 1, x, y, 1, 1);
    }
  }
  const { data } = corners.getImageData(0, 0, 2, 2);
  return [0, 4, 8, 12].some((at) => data.slice(at, at + 3).every((part) => part === 128));
}
