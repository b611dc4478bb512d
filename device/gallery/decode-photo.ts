import { DeviceError, DeviceErrorCode } from '../errors';
import { openWithoutEnd } from './open-without-end';
import type { Size } from './photo-copies';
import { readPhotoExif } from './photo-exif';
import { formatOf } from './photo-format';
import { readHeader } from './photo-header';

/** A photo's pixels, upright and perhaps fewer than the photo has, and its own full size. */
export interface DecodedPhoto {
  readonly picture: ImageBitmap;
  readonly size: Size;
}

/** Tells for a photo of this upright size which share of its width is enough. */
type NeededShare = (whole: Size) => number;

export async function decodePhoto(
  file: File,
  bytes: ArrayBuffer,
  neededShare: NeededShare,
): Promise<DecodedPhoto> {
  const isJpeg = formatOf(bytes) === 'image/jpeg';
  const decoded = await decodeBytes(bytes, neededShare).catch(() => undefined);
  if (decoded) return decoded;
  const picture = await createImageBitmap(file)
    .catch((error: unknown) => (isJpeg ? openWithoutEnd(file) : Promise.reject(error)))
    .catch(() => {
      throw new DeviceError(DeviceErrorCode.InvalidInput, `${file.name} is no readable picture`);
    });
  return { picture, size: { width: picture.width, height: picture.height } };
}

/**
 * The decoder takes the bytes over and gives their room back at once. A JPEG it can unpack at any
 * number of eighths of its size, several times faster than whole.
 */
async function decodeBytes(
  bytes: ArrayBuffer,
  neededShare: NeededShare,
): Promise<DecodedPhoto | undefined> {
  const type = formatOf(bytes);
  const stored = readHeader(bytes)?.size;
  if (!stored || (type !== 'image/jpeg' && type !== 'image/png')) return undefined;
  const { orientation } = await readPhotoExif(bytes);
  const upright = orientation > 4 ? turned(stored) : stored;
  const eighths = type === 'image/jpeg' ? Math.ceil(neededShare(upright) * 8) : undefined;
  // Chromium hands over a whole JPEG slowly, and squeezed where it has to be turned.
  if (eighths === 8) return undefined;
  const decoder = new ImageDecoder({
    data: bytes,
    transfer: [bytes],
    type,
    ...(eighths && desiredSize(upright, eighths)),
  });
  try {
    const { image } = await decoder.decode();
    // Drawn as it is, a frame would leave all its pixels in a cache.
    const picture = await createImageBitmap(image);
    image.close();
    // Browsers overlook some notes that say how the camera was held.
    return {
      picture,
      size: isPortrait(picture) === isPortrait(upright) ? upright : turned(upright),
    };
  } finally {
    decoder.close();
  }
}

/** Firefox turns a photo first and then forces it into the size that is asked for. */
const desiredSize = ({ width, height }: Size, eighths: number) => ({
  desiredWidth: Math.ceil((width * eighths) / 8),
  desiredHeight: Math.ceil((height * eighths) / 8),
});

const isPortrait = ({ width, height }: Size): boolean => width < height;

const turned = ({ width, height }: Size): Size => ({ width: height, height: width });
