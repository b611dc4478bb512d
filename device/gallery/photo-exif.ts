import exifr from 'exifr';
import { exifOfHeif } from './heif-boxes';
import { formatOf } from './photo-format';
import { exifOfWebp } from './webp-exif';

interface PhotoExif {
  /**
   * Seconds since 1970, or nothing when the photo does not say when it was taken. A clock there showed the
   * time that one here shows then, so that a day of a journey stays one.
   */
  readonly taken?: number;
  readonly orientation: number;
  readonly lat?: number;
  readonly lon?: number;
  readonly isFavorite: boolean;
}

interface ExifTags {
  readonly DateTimeOriginal?: unknown;
  /** When the picture became a file: for a scan the only time it has. */
  readonly CreateDate?: unknown;
  readonly Orientation?: unknown;
  readonly Rating?: unknown;
  readonly latitude?: unknown;
  readonly longitude?: unknown;
}

const wanted = [
  ...['DateTimeOriginal', 'CreateDate'],
  ...['GPSLatitude', 'GPSLatitudeRef', 'GPSLongitude', 'GPSLongitudeRef'],
  ...['Orientation', 'Rating'],
];

/** What a photo says about itself. A photo with damaged details still is a photo. */
export async function readPhotoExif(photo: ArrayBuffer): Promise<PhotoExif> {
  const tags = await readTags(photo).catch(() => undefined);
  const place = placeOf(tags?.latitude, tags?.longitude);
  return {
    taken: captureTime(tags?.DateTimeOriginal) ?? captureTime(tags?.CreateDate),
    orientation: orientationOf(tags?.Orientation),
    isFavorite: tags?.Rating === 5,
    ...place,
  };
}

async function readTags(photo: ArrayBuffer): Promise<ExifTags | undefined> {
  const part = exifPartOf(photo);
  return part && exifr.parse(part, { pick: wanted, reviveValues: false, translateValues: false });
}

function exifPartOf(photo: ArrayBuffer): ArrayBuffer | undefined {
  switch (formatOf(photo)) {
    case 'image/webp':
      return exifOfWebp(photo);
    case 'image/heic':
    case 'image/avif':
      return exifOfHeif(photo);
    default:
      return photo;
  }
}

export function captureTime(time: unknown): number | undefined {
  const parts = /^(\d{4}):(\d\d):(\d\d) (\d\d:\d\d:\d\d)/.exec(String(time));
  if (!parts) return undefined;
  const [, year, month, day, clock] = parts;
  const taken = Date.parse(`${year}-${month}-${day}T${clock}`) / 1000;
  return Number.isFinite(taken) ? taken : undefined;
}

const orientationOf = (value: unknown): number =>
  typeof value === 'number' && value >= 1 && value <= 8 ? value : 1;

function placeOf(lat: unknown, lon: unknown) {
  const isPlace =
    typeof lat === 'number' &&
    typeof lon === 'number' &&
    Math.abs(lat) <= 90 &&
    Math.abs(lon) <= 180 &&
    (lat !== 0 || lon !== 0);
  return isPlace ? { lat, lon } : {};
}
