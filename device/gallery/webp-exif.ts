const CHUNKS_START = 12;
const EXIF_CHUNK = 0x45584946;
const JPEG_MARK = 0x45786966;

/** The EXIF part of a WebP file, where readers of other formats do not look for it. */
export function exifOfWebp(file: ArrayBuffer): ArrayBuffer | undefined {
  const view = new DataView(file);
  for (let at = CHUNKS_START; at + 8 <= view.byteLength;) {
    const start = at + 8;
    const size = view.getUint32(at + 4, true);
    if (view.getUint32(at) === EXIF_CHUNK) return withoutMark(file.slice(start, start + size));
    at = start + size + (size % 2);
  }
  return undefined;
}

/** Some programs begin it as in a JPEG. */
const withoutMark = (exif: ArrayBuffer): ArrayBuffer =>
  exif.byteLength > 6 && new DataView(exif).getUint32(0) === JPEG_MARK ? exif.slice(6) : exif;
