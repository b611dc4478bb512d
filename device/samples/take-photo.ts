import { newCanvas } from '../canvas';
import { returnBuffers } from './darkroom/buffers';
import { develop } from './darkroom/film';
import { throwOutOfFocus } from './darkroom/lens';
import { noteInJpeg } from './jpeg-exif';
import { motifs } from './motifs/motifs';
import type { SamplePhoto } from './sample-albums';
import { drawScreenshot } from './screenshot';

/** Light is drawn a little coarser than the photo, which no print shows and which halves the time. */
const SENSOR_SHARE = 0.56;

/** Draws a sample photo as a camera would hand it over: a JPEG that knows its time and place. */
export async function takePhoto(photo: SamplePhoto): Promise<Blob> {
  const { width, height } = photo;
  const picture = await createImageBitmap(drawPhoto(photo), {
    resizeWidth: width,
    resizeHeight: height,
    resizeQuality: 'high',
  });
  returnBuffers();
  const context = newCanvas(width, height, { alpha: false });
  context.drawImage(picture, 0, 0);
  picture.close();
  const jpeg = await context.canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
  return noteInJpeg(jpeg, photo);
}

function drawPhoto(photo: SamplePhoto): ImageData {
  if (photo.motif === 'screenshot') return drawScreenshot(photo);
  const { picture, film } = motifs[photo.motif]({
    width: Math.round(photo.width * SENSOR_SHARE),
    height: Math.round(photo.height * SENSOR_SHARE),
  });
  if (photo.flaw === 'blurred') {
    throwOutOfFocus(picture, Math.max(picture.width, picture.height) * 0.006);
  }
  const exposure = photo.flaw === 'dark' ? film.exposure * 0.03 : film.exposure;
  return develop(picture, { ...film, exposure }, photo.taken.getMinutes());
}
