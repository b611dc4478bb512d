import { maxBy } from 'es-toolkit';
import type { Size } from './photo-copies';

/** A part of a HEIF file (HEIC, HIF, AVIF): boxes lie in each other and one after the other. */
interface Box {
  readonly kind: string;
  /** Where its content begins and ends. */
  readonly start: number;
  readonly end: number;
}

/** The EXIF part, wherever the program that wrote the file has put it. */
export function exifOfHeif(photo: ArrayBuffer): ArrayBuffer | undefined {
  const file = new DataView(photo);
  const items = findBoxes(file, 'meta', 'iinf', 'infe').map((box) => itemOf(file, box));
  const exif = items.find(({ kind }) => kind === 'Exif');
  const [places] = findBoxes(file, 'meta', 'iloc');
  const place = exif && places && findPlace(file, places, exif.id);
  if (!place) return undefined;
  const beforeNotes = 4 + file.getUint32(place.start);
  return photo.slice(place.start + beforeNotes, place.end);
}

/** The profile of the photo's colours. */
export function profileOfHeif(photo: ArrayBuffer): DataView | undefined {
  const file = new DataView(photo);
  const colours = findBoxes(file, 'meta', 'iprp', 'ipco', 'colr');
  const profile = colours.find(({ start }) => textAt(file, start) === 'prof');
  return profile && new DataView(photo, profile.start + 4, profile.end - profile.start - 4);
}

/** Tiles and previews have sizes, too; the largest one is the photo's. */
export function sizeOfHeif(file: DataView): Size | undefined {
  const sizes = findBoxes(file, 'meta', 'iprp', 'ipco', 'ispe').map(({ start }) => ({
    width: file.getUint32(start + 4),
    height: file.getUint32(start + 8),
  }));
  return maxBy(sizes, ({ width }) => width);
}

function findBoxes(file: DataView, ...path: readonly string[]): Box[] {
  let boxes: Box[] = [{ kind: '', start: 0, end: file.byteLength }];
  for (const kind of path) {
    boxes = boxes.flatMap((box) => boxesIn(file, box)).filter((box) => box.kind === kind);
  }
  return boxes;
}

function boxesIn(file: DataView, { kind, start, end }: Box): Box[] {
  const boxes: Box[] = [];
  for (let at = start + headerSize(file, kind, start); at + 8 <= end;) {
    const isLong = file.getUint32(at) === 1;
    // The last one may leave its size open.
    const size = isLong ? Number(file.getBigUint64(at + 8)) : file.getUint32(at) || end - at;
    if (size < 8) return boxes;
    boxes.push({ kind: textAt(file, at + 4), start: at + (isLong ? 16 : 8), end: at + size });
    at += size;
  }
  return boxes;
}

/** What stands before the boxes in a box: a version, and for a list the number of its entries. */
function headerSize(file: DataView, kind: string, start: number): number {
  if (kind === 'iinf') return file.getUint8(start) === 0 ? 6 : 8;
  return kind === 'meta' ? 4 : 0;
}

function itemOf(file: DataView, { start }: Box) {
  return file.getUint8(start) === 3
    ? { id: file.getUint32(start + 4), kind: textAt(file, start + 10) }
    : { id: file.getUint16(start + 4), kind: textAt(file, start + 8) };
}

/** The list of places says at its beginning how long its numbers are. */
function findPlace(file: DataView, { start }: Box, wantedId: number) {
  const read = readerOf(file, start);
  const version = read(4) >>> 24;
  const sizes = read(2);
  const idSize = version < 2 ? 2 : 4;
  for (let items = read(idSize); items > 0; items--) {
    const id = read(idSize);
    read(version === 0 ? 2 : 4);
    const base = read((sizes >> 4) & 15);
    for (let parts = read(2); parts > 0; parts--) {
      read(version === 0 ? 0 : sizes & 15);
      const from = base + read(sizes >> 12);
      const length = read((sizes >> 8) & 15);
      if (id === wantedId) return { start: from, end: from + length };
    }
  }
  return undefined;
}

/** Reads one number of so many bytes after the other. */
function readerOf(file: DataView, start: number): (size: number) => number {
  let at = start;
  return (size) => {
    const from = at;
    at += size;
    if (size === 8) return Number(file.getBigUint64(from));
    if (size === 4) return file.getUint32(from);
    return size === 2 ? file.getUint16(from) : 0;
  };
}

const textAt = (file: DataView, at: number): string =>
  String.fromCharCode(...[0, 1, 2, 3].map((letter) => file.getUint8(at + letter)));
