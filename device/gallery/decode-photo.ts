import { DeviceError, DeviceErrorCode } from '../errors';
import { openWithoutEnd } from './open-without-end';
import type { Size } from './photo-copies';
import { formatOf } from './photo-format';
import { readHeader } from './photo-header';

/** A photo's pixels, upright and perhaps fewer than the photo has, and its own full size. */
export interface DecodedPhoto {
  readonly picture: ImageBitmap;
  readonly size: Size;
}

/** Tells for a photo of this size which share of its width is enough. */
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
  const whole = readHeader(bytes)?.size;
  if (!whole || (type !== 'image/jpeg' && type !== 'image/png')) return undefined;
  const eighths = Math.ceil(neededShare(whole) * 8);
  const decoder = new ImageDecoder({
    data: bytes,
    transfer: [bytes],
    type,
    desiredWidth: Math.ceil((whole.width * eighths) / 8),
    desiredHeight: Math.ceil((whole.height * eighths) / 8),
  });
  try {
    const { image } = await decoder.decode();
    const isTurned = image.visibleRect?.width !== image.displayWidth;
    const size = isTurned ? { width: whole.height, height: whole.width } : whole;
    // Drawn as it is, a frame would leave all its pixels in a cache.
    const picture = await createImageBitmap(image);
    image.close();
    return { picture, size };
  } finally {
    decoder.close();
  }
}
