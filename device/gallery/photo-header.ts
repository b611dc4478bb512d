import { sizeOfHeif } from './heif-boxes';
import type { Size } from './photo-copies';
import { formatOf } from './photo-format';

/** The shop reads no photo with more pixels. */
const MOST_PIXELS = 0x3fff ** 2;

export const isTooLarge = ({ width, height }: Size): boolean => width * height > MOST_PIXELS;

/** What the start of a photo tells before any of its pixels are unpacked. */
interface PhotoHeader {
  /** Before any turning. */
  readonly size: Size;
  /** Whether all its pixels have to be held, however small it is wanted. */
  readonly isUnpackedWhole: boolean;
}

/** Enough to reach the size behind a preview and the camera's notes. */
const HEADER_SIZE = 2 ** 18;

/** Reads no more of the file than is needed. */
export const readHeaderOf = async (photo: Blob): Promise<PhotoHeader | undefined> =>
  readHeader(await photo.slice(0, HEADER_SIZE).arrayBuffer());

/** Nothing when the header is damaged, or of a kind that is rare among large photos. */
export function readHeader(photo: ArrayBuffer): PhotoHeader | undefined {
  const file = new DataView(photo);
  const format = formatOf(photo);
  if (format === 'image/jpeg') return readJpegHeader(file);
  const size = format === 'image/png' ? pngSize(file) : sizeOfHeif(file);
  return size && { size, isUnpackedWhole: true };
}

function readJpegHeader(file: DataView): PhotoHeader | undefined {
  for (const { at, marker } of jpegParts(file)) {
    if (!isFrameHeader(marker)) continue;
    const size = { width: file.getUint16(at + 7), height: file.getUint16(at + 5) };
    const isProgressive = marker > 0xffc1;
    const isUnpackedWhole = isProgressive || !('ImageDecoder' in globalThis);
    return size.width > 0 && size.height > 0 ? { size, isUnpackedWhole } : undefined;
  }
  return undefined;
}

function* jpegParts(file: DataView) {
  for (let at = 2; at + 9 <= file.byteLength; at += 2 + file.getUint16(at + 2)) {
    const marker = file.getUint16(at);
    if (marker < 0xff00) return;
    yield { at, marker };
  }
}

const PROFILE = 0xffe2;
/** Where the profile in such a part names its kind of colours. */
const PROFILE_COLOURS = 34;
const CMYK = 0x434d594b;

/** Whether a JPEG has a profile for the four colours of a printer, which not every browser follows. */
export function hasPrintersProfile(photo: ArrayBuffer): boolean {
  const file = new DataView(photo);
  if (formatOf(photo) !== 'image/jpeg') return false;
  return [...jpegParts(file)].some(
    ({ at, marker }) =>
      marker === PROFILE &&
      at + PROFILE_COLOURS + 4 <= file.byteLength &&
      file.getUint32(at + PROFILE_COLOURS) === CMYK,
  );
}

/** Three numbers of the frame headers' range mean tables. */
const isFrameHeader = (marker: number): boolean =>
  marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker);

const pngSize = (file: DataView): Size => ({
  width: file.getUint32(16),
  height: file.getUint32(20),
});
