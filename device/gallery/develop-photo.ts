import { limitToCanvas } from '../canvas';
import { DeviceError, DeviceErrorCode } from '../errors';
import { decodeHeic } from './decode-heic';
import { type DecodedPhoto, decodePhoto } from './decode-photo';
import { drawPart, wholeOf } from './draw-part';
import type { PhotoFacts } from './gallery-photo';
import { copySize, type Size } from './photo-copies';
import { readPhotoExif } from './photo-exif';
import { formatOf, type PhotoFormat } from './photo-format';
import { isTooLarge, readHeader } from './photo-header';
import { canBeTransparent, hasTransparentPixels, shownFormat } from './transparency';
import { turnUpright } from './turn-upright';

/** All that the gallery keeps of a photo. */
interface DevelopedPhoto {
  readonly content: Blob;
  readonly large: Blob;
  readonly small: Blob;
  readonly facts: PhotoFacts;
}

/** The formats that the whole road to the printer understands; others become one of them. */
const keptFormats: readonly (PhotoFormat | undefined)[] = ['image/jpeg', 'image/png'];

/** Far more than the largest page needs, and still little enough to be drawn. */
const REDUCED_PIXELS = 40e6;

export async function developPhoto(file: File, bytes: ArrayBuffer): Promise<DevelopedPhoto> {
  const format = formatOf(bytes);
  const exif = await readPhotoExif(bytes);
  const { picture, size: whole } = await openPhoto(file, bytes, format, exif.orientation);
  const isKept = keptFormats.includes(format) && !isTooLarge(whole);
  const size = isKept ? whole : printableSize(picture);
  const { isTransparent, ...copies } = reduced(picture, size, canBeTransparent(format));
  const content = isKept
    ? file.slice(0, file.size, format)
    : await encode(scaled(picture, size, isTransparent), printFormat(isTransparent), 0.95);
  picture.close();
  const [large, small] = await Promise.all([
    encode(copies.large, shownFormat(isTransparent), 0.84),
    encode(copies.small, shownFormat(isTransparent), 0.84),
  ]);
  const facts = {
    date_added: Math.floor(exif.taken ?? file.lastModified / 1000),
    taken: exif.taken,
    size: content.size,
    ...size,
    orientation: isKept ? exif.orientation : 1,
    lat: exif.lat,
    lon: exif.lon,
    is_favorite: exif.isFavorite,
    mime_type: content.type,
  };
  return { content, large, small, facts };
}

/** A JPEG that nobody could print as it is gets fewer pixels, which other formats can't. */
const neededShare = (whole: Size): number =>
  isTooLarge(whole) ? printableShare(whole) : copySize(whole, 'large').width / whole.width;

const printableShare = ({ width, height }: Size): number =>
  Math.sqrt(REDUCED_PIXELS / (width * height));

/** Some browsers give all pixels, although fewer were asked for. */
function printableSize({ width, height }: Size): Size {
  const share = isTooLarge({ width, height }) ? printableShare({ width, height }) : 1;
  return limitToCanvas({ width: Math.floor(width * share), height: Math.floor(height * share) });
}

async function openPhoto(
  file: File,
  bytes: ArrayBuffer,
  format: PhotoFormat | undefined,
  orientation: number,
): Promise<DecodedPhoto> {
  const whole = readHeader(bytes)?.size;
  if (whole && isTooLarge(whole) && format !== 'image/jpeg') {
    throw new DeviceError(DeviceErrorCode.TooLarge, `${file.name} has too many pixels`);
  }
  const photo = await decodePhoto(file, bytes, neededShare).catch((error: unknown) => {
    if (format === 'image/heic') return decodeHeic(bytes);
    throw error;
  });
  // The one format in which browsers overlook how the camera was held.
  return format === 'image/webp' ? turnUpright(photo, orientation) : photo;
}

const printFormat = (isTransparent: boolean): PhotoFormat =>
  isTransparent ? 'image/png' : 'image/jpeg';

/** The small copy is made from the large one: going through all pixels twice takes its time. */
function reduced(picture: ImageBitmap, size: Size, alpha: boolean) {
  const large = scaled(picture, copySize(size, 'large'), alpha);
  const small = scaled(large.canvas, copySize(size, 'small'), alpha);
  return { large, small, isTransparent: alpha && hasTransparentPixels(small) };
}

const scaled = (
  picture: ImageBitmap | OffscreenCanvas,
  size: Size,
  alpha: boolean,
): OffscreenCanvasRenderingContext2D => drawPart(picture, wholeOf(picture), size, { alpha });

/** Gives the pixels back at once, because they would wait long to be collected. */
async function encode(
  { canvas }: OffscreenCanvasRenderingContext2D,
  type: string,
  quality: number,
): Promise<Blob> {
  const picture = await canvas.convertToBlob({ type, quality });
  canvas.width = 0;
  return picture;
}
