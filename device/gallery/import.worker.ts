import { DeviceError, DeviceErrorCode } from '../errors';
import { writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { copyPath, copySize, type Size } from './photo-copies';
import { readPhotoExif } from './photo-exif';
import type { PhotoFacts } from './photo-table';

export interface ImportTask {
  readonly file: File;
  readonly path: string;
}

/** The formats that the whole road to the printer understands; others become JPEG. */
const keptTypes = ['image/jpeg', 'image/png'];

answerTasks(async ({ file, path }: ImportTask): Promise<PhotoFacts> => {
  const [picture, exif] = await Promise.all([decode(file), readPhotoExif(file)]);
  try {
    const isKept = keptTypes.includes(file.type);
    const content = isKept ? file : await encode(scaled(picture, picture), 0.95);
    // The small copy is made from the large one: going through all pixels twice takes its time.
    const large = scaled(picture, copySize(picture, 'large'));
    const small = scaled(large, copySize(picture, 'small'));
    await Promise.all([
      writeFile(path, content),
      encode(large, 0.84).then((copy) => writeFile(copyPath(path, 'large'), copy)),
      encode(small, 0.84).then((copy) => writeFile(copyPath(path, 'small'), copy)),
    ]);
    return {
      date_added: Math.floor(exif.taken ?? file.lastModified / 1000),
      size: content.size,
      width: picture.width,
      height: picture.height,
      orientation: isKept ? exif.orientation : 1,
      lat: exif.lat,
      lon: exif.lon,
      is_favorite: exif.isFavorite,
      mime_type: content.type,
    };
  } finally {
    picture.close();
  }
});

const decode = (file: File): Promise<ImageBitmap> =>
  createImageBitmap(file).catch(() => {
    throw new DeviceError(DeviceErrorCode.InvalidInput, `${file.name} is no readable picture`);
  });

function scaled(picture: ImageBitmap | OffscreenCanvas, { width, height }: Size): OffscreenCanvas {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', { alpha: false });
  if (!context) throw new DeviceError(DeviceErrorCode.Unavailable, 'There is no canvas to draw on');
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, width, height);
  return canvas;
}

const encode = (canvas: OffscreenCanvas, quality: number): Promise<Blob> =>
  canvas.convertToBlob({ type: 'image/jpeg', quality });
