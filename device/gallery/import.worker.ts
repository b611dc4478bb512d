import { newCanvas } from '../canvas';
import { writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { decodePhoto } from './decode-photo';
import { copyPath, copySize, type Size } from './photo-copies';
import { readPhotoExif } from './photo-exif';
import { type PhotoNote, withNote } from './photo-note';
import type { PhotoFacts } from './photo-table';

export interface ImportTask extends Omit<PhotoNote, keyof PhotoFacts> {
  readonly file: File;
}

/** The formats that the whole road to the printer understands; others become JPEG. */
const keptTypes = ['image/jpeg', 'image/png'];

answerTasks(async ({ file, ...place }: ImportTask): Promise<PhotoFacts> => {
  const { path } = place;
  const bytes = await file.arrayBuffer();
  const [{ picture, size }, exif] = await Promise.all([
    decodePhoto(file, bytes, (whole) => copySize(whole, 'large').width / whole.width),
    readPhotoExif(bytes),
  ]);
  try {
    const isKept = keptTypes.includes(file.type);
    const content = isKept ? file : await encode(scaled(picture, size), 0.95);
    // The small copy is made from the large one: going through all pixels twice takes its time.
    const large = scaled(picture, copySize(size, 'large'));
    const small = scaled(large, copySize(size, 'small'));
    const facts = {
      date_added: Math.floor(exif.taken ?? file.lastModified / 1000),
      size: content.size,
      width: size.width,
      height: size.height,
      orientation: isKept ? exif.orientation : 1,
      lat: exif.lat,
      lon: exif.lon,
      is_favorite: exif.isFavorite,
      mime_type: content.type,
    };
    await Promise.all([
      writeFile(path, content),
      encode(large, 0.84).then((copy) => writeFile(copyPath(path, 'large'), copy)),
    ]);
    // Comes last: whoever finds a small copy finds a whole photo.
    const smallCopy = withNote(await encode(small, 0.84), { ...place, ...facts });
    await writeFile(copyPath(path, 'small'), smallCopy);
    return facts;
  } finally {
    picture.close();
  }
});

function scaled(picture: CanvasImageSource, { width, height }: Size): OffscreenCanvas {
  const context = newCanvas(width, height, { alpha: false });
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, width, height);
  return context.canvas;
}

const encode = (canvas: OffscreenCanvas, quality: number): Promise<Blob> =>
  canvas.convertToBlob({ type: 'image/jpeg', quality });
