import { returnBuffers } from './buffers';
import { develop } from './film';
import { noteInJpeg } from './jpeg-exif';
import { throwOutOfFocus } from './lens';
import type { Exposure } from './motif';
import { motifs } from './motifs';
import type { SamplePhoto } from './sample-albums';

/** Draws a sample photo as a camera would hand it over: a JPEG that knows its time and place. */
export async function takePhoto(photo: SamplePhoto): Promise<Blob> {
  const exposure = motifs[photo.motif](photo);
  const image = exposure instanceof ImageData ? exposure : developPhoto(exposure, photo);
  returnBuffers();
  const canvas = new OffscreenCanvas(photo.width, photo.height);
  canvas.getContext('2d', { alpha: false })?.putImageData(image, 0, 0);
  const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
  return noteInJpeg(jpeg, photo);
}

function developPhoto({ picture, film }: Exposure, { flaw, taken }: SamplePhoto): ImageData {
  if (flaw === 'blurred') throwOutOfFocus(picture, Math.max(picture.width, picture.height) * 0.006);
  const exposure = flaw === 'dark' ? film.exposure * 0.07 : film.exposure;
  return develop(picture, { ...film, exposure }, taken.getMinutes());
}
