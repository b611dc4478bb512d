/** What a camera notes inside a photo. */
interface CameraNote {
  readonly taken: Date;
  /**
   * South and west are negative here; in the photo the sign becomes a letter of its own.
   */
  readonly place?: readonly [latitude: number, longitude: number];
  readonly isFavorite?: boolean;
}

const ASCII = 2;
const SHORT = 3;
const LONG = 4;
const RATIONAL = 5;
const typeSizes: Readonly<Record<number, number>> = {
  [ASCII]: 1,
  [SHORT]: 2,
  [LONG]: 4,
  [RATIONAL]: 8,
};

/** The numbers by which readers know the notes. */
const TAG = {
  maker: 0x10f,
  orientation: 0x112,
  rating: 0x4746,
  detailsStart: 0x8769,
  positionStart: 0x8825,
  taken: 0x9003,
  timeZone: 0x9011,
  latitudeSide: 1,
  latitude: 2,
  longitudeSide: 3,
  longitude: 4,
} as const;

interface Field {
  readonly tag: number;
  readonly type: number;
  /** Characters of a text, whole numbers, or fractions of a million. */
  readonly values: readonly number[];
}

/**
 * The closing zero counts as a character: "N" becomes two values, and the entry gives its length
 * as 2.
 */
const text = (tag: number, value: string): Field => ({
  tag,
  type: ASCII,
  values: [...value, '\0'].map((character) => character.charCodeAt(0)),
});

const twoDigits = (value: number): string => String(Math.floor(value)).padStart(2, '0');

function timeFields(taken: Date): Field[] {
  const date = [taken.getFullYear(), twoDigits(taken.getMonth() + 1), twoDigits(taken.getDate())];
  const time = [taken.getHours(), taken.getMinutes(), taken.getSeconds()].map(twoDigits);
  // getTimezoneOffset is negative east of Greenwich, so the sign is turned: -330 gives 330 minutes
  // and "+05:30".
  const minutes = -taken.getTimezoneOffset();
  const zone = `${twoDigits(Math.abs(minutes) / 60)}:${twoDigits(Math.abs(minutes) % 60)}`;
  return [
    text(TAG.taken, `${date.join(':')} ${time.join(':')}`),
    text(TAG.timeZone, (minutes < 0 ? '-' : '+') + zone),
  ];
}

/**
 * Splits the size of the angle into degrees, minutes and seconds: 10.2625 gives 10, 15 and about
 * 45.
 */
const degrees = (tag: number, value: number): Field => {
  const whole = Math.floor(Math.abs(value));
  const minutes = (Math.abs(value) - whole) * 60;
  return { tag, type: RATIONAL, values: [whole, Math.floor(minutes), (minutes % 1) * 60] };
};

const placeFields = ([latitude, longitude]: readonly [number, number]): Field[] => [
  text(TAG.latitudeSide, latitude < 0 ? 'S' : 'N'),
  degrees(TAG.latitude, latitude),
  text(TAG.longitudeSide, longitude < 0 ? 'W' : 'E'),
  degrees(TAG.longitude, longitude),
];

/** Puts the note behind the first two bytes of a JPEG, where every reader looks for it. */
export function noteInJpeg(jpeg: Blob, note: CameraNote): Blob {
  // The length in the header counts its own two bytes but not the marker before them. It goes high
  // byte first, unlike the numbers inside the note, and has to fit in 16 bits.
  const exif = writeExif(note);
  const header = new Uint8Array([
    0xff,
    0xd8,
    0xff,
    0xe1,
    (exif.length + 2) >> 8,
    (exif.length + 2) & 255,
  ]);
  // The header brings its own first two bytes, so those of the photo are cut off; the blob must
  // begin with them.
  return new Blob([header, exif, jpeg.slice(2)], { type: 'image/jpeg' });
}

const EXIF_MARK = 'Exif\0\0';

function writeExif({ taken, place, isFavorite }: CameraNote): Uint8Array<ArrayBuffer> {
  // Entries have to stand in rising order of their tags, so the order of this list and of the
  // later pushes matters.
  const camera = [text(TAG.maker, 'Velmora'), { tag: TAG.orientation, type: SHORT, values: [1] }];
  if (isFavorite) camera.push({ tag: TAG.rating, type: SHORT, values: [5] });
  const details = timeFields(taken);
  const position = place ? placeFields(place) : [];
  const pointers = place ? 2 : 1;
  // The pointers are not in the list yet, so their 12 bytes each are added by hand; one LONG needs
  // no room behind the directory. With a place and no favourite mark this is 8 + 38 + 24 = 70.
  const detailsStart = 8 + directorySize(camera) + pointers * 12;
  const positionStart = detailsStart + directorySize(details);
  camera.push({ tag: TAG.detailsStart, type: LONG, values: [detailsStart] });
  if (place) camera.push({ tag: TAG.positionStart, type: LONG, values: [positionStart] });
  const bytes = new Uint8Array(
    EXIF_MARK.length + positionStart + (place ? directorySize(position) : 0),
  );
  bytes.set([...EXIF_MARK].map((character) => character.charCodeAt(0)));
  // Offsets in the note count from the byte behind the mark, so the view starts there.
  const view = new DataView(bytes.buffer, EXIF_MARK.length);
  // Both bytes are equal, so the byte order of this one write does not matter; they announce
  // little-endian for what follows.
  view.setUint16(0, 0x4949);
  view.setUint16(2, 42, true);
  view.setUint32(4, 8, true);
  writeDirectory(view, 8, camera);
  writeDirectory(view, detailsStart, details);
  if (place) writeDirectory(view, positionStart, position);
  return bytes;
}

const valueSize = ({ type, values }: Field): number => (typeSizes[type] ?? 1) * values.length;

/** Values of up to four bytes lie in the entry itself, longer ones behind the directory. */
const sizeBehind = (field: Field): number =>
  valueSize(field) > 4 ? valueSize(field) + (valueSize(field) & 1) : 0;

/**
 * The 6 is two bytes for the number of entries and four at the end that stay zero, meaning that no
 * directory is chained on.
 */
const directorySize = (fields: readonly Field[]): number =>
  fields.reduce((size, field) => size + 12 + sizeBehind(field), 6);

function writeDirectory(view: DataView, start: number, fields: readonly Field[]): void {
  view.setUint16(start, fields.length, true);
  let behind = start + 6 + fields.length * 12;
  fields.forEach((field, index) => {
    const entry = start + 2 + index * 12;
    view.setUint16(entry, field.tag, true);
    view.setUint16(entry + 2, field.type, true);
    view.setUint32(entry + 4, field.values.length, true);
    const isBehind = sizeBehind(field) > 0;
    if (isBehind) view.setUint32(entry + 8, behind, true);
    writeValues(view, isBehind ? behind : entry + 8, field);
    // Moves on by the same even size that directorySize counted; otherwise values would run into
    // the next directory. Seven characters of time zone take 8 bytes.
    behind += sizeBehind(field);
  });
}

function writeValues(view: DataView, start: number, { type, values }: Field): void {
  values.forEach((value, index) => {
    if (type === ASCII) view.setUint8(start + index, value);
    else if (type === SHORT) view.setUint16(start + index * 2, value, true);
    else if (type === LONG) view.setUint32(start + index * 4, value, true);
    else {
      // 45.5 becomes 45,500,000 over 1,000,000. Values must not be negative and must stay below
      // about 4,294 to fit 32 bits.
      view.setUint32(start + index * 8, Math.round(value * 1_000_000), true);
      view.setUint32(start + index * 8 + 4, 1_000_000, true);
    }
  });
}
