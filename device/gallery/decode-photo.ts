import { DeviceError, DeviceErrorCode } from '../errors';
import type { Size } from './photo-copies';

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
  const isJpeg = file.type === 'image/jpeg';
  const decoded = isJpeg && (await decodeJpeg(bytes, neededShare).catch(() => undefined));
  if (decoded) return decoded;
  const picture = await createImageBitmap(file).catch(() => {
    throw new DeviceError(DeviceErrorCode.InvalidInput, `${file.name} is no readable picture`);
  });
  return { picture, size: { width: picture.width, height: picture.height } };
}

/** A JPEG can be unpacked at any number of eighths of its size, several times faster than whole. */
async function decodeJpeg(
  bytes: ArrayBuffer,
  neededShare: NeededShare,
): Promise<DecodedPhoto | undefined> {
  const whole = jpegSize(new DataView(bytes));
  if (!whole) return undefined;
  const eighths = Math.ceil(neededShare(whole) * 8);
  const decoder = new ImageDecoder({
    data: bytes,
    transfer: [bytes],
    type: 'image/jpeg',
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

/** The size in a JPEG's frame header, before any turning; nothing when the file is damaged. */
export function jpegSize(file: DataView): Size | undefined {
  for (let at = 2; at + 9 <= file.byteLength; at += 2 + file.getUint16(at + 2)) {
    const marker = file.getUint16(at);
    if (marker < 0xff00) return undefined;
    if (!isFrameHeader(marker)) continue;
    const size = { width: file.getUint16(at + 7), height: file.getUint16(at + 5) };
    return size.width > 0 && size.height > 0 ? size : undefined;
  }
  return undefined;
}

/** Three numbers of the frame headers' range mean tables. */
const isFrameHeader = (marker: number): boolean =>
  marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker);
