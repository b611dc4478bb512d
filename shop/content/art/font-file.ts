import { readFileSync } from 'node:fs';

/** A point of an outline. Lines run through some of them; the others pull a line towards them. */
export interface OutlinePoint {
  readonly x: number;
  readonly y: number;
  readonly isOnLine: boolean;
}

export type Contour = readonly OutlinePoint[];

/** How the parts of a letter with an accent say where they stand. */
const part = { hasWords: 1, isMoved: 2, isScaled: 8, hasMore: 32, isStretched: 64, isTurned: 128 };

/** Reads the outlines of letters out of a TrueType font. */
export class FontFile {
  readonly #bytes: Buffer;
  readonly #tables: ReadonlyMap<string, number>;
  readonly unitsPerEm: number;

  constructor(path: string) {
    this.#bytes = readFileSync(path);
    this.#tables = new Map(
      Array.from({ length: this.#word(4) }, (_, index) => {
        const entry = 12 + index * 16;
        return [this.#bytes.toString('latin1', entry, entry + 4), this.#long(entry + 8)];
      }),
    );
    this.unitsPerEm = this.#word(this.#table('head') + 18);
  }

  glyphOf(letter: string): number {
    const code = letter.charCodeAt(0);
    const map = this.#unicodeMap();
    const size = this.#word(map + 6);
    for (let end = map + 14; end < map + 14 + size; end += 2) {
      const start = end + size + 2;
      if (this.#word(end) < code) continue;
      if (this.#word(start) > code) break;
      const range = start + 2 * size;
      const offset = this.#word(range);
      if (offset === 0) return (code + this.#word(start + size)) & 0xffff;
      return this.#word(range + offset + (code - this.#word(start)) * 2);
    }
    throw new Error(`The font has no letter ${letter}.`);
  }

  widthOf(glyph: number): number {
    const lastWidth = this.#word(this.#table('hhea') + 34) - 1;
    return this.#word(this.#table('hmtx') + Math.min(glyph, lastWidth) * 4);
  }

  contoursOf(glyph: number): readonly Contour[] {
    const [from, to] = [this.#glyphAddress(glyph), this.#glyphAddress(glyph + 1)];
    if (from === to) return [];
    const count = this.#number(from);
    return count < 0 ? this.#joinedContours(from + 10) : this.#simpleContours(from + 10, count);
  }

  #simpleContours(start: number, count: number): readonly Contour[] {
    const ends = Array.from({ length: count }, (_, index) => this.#word(start + index * 2));
    const total = (ends.at(-1) ?? -1) + 1;
    let next = start + count * 2;
    next += 2 + this.#word(next);
    const flags: number[] = [];
    while (flags.length < total) {
      const flag = this.#bytes.readUInt8(next++);
      const repeats = flag & 8 ? this.#bytes.readUInt8(next++) : 0;
      flags.push(...Array.from({ length: repeats + 1 }, () => flag));
    }
    const coordinates = (short: number, same: number): readonly number[] => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += this.#bytes.readUInt8(next++) * (flag & same ? 1 : -1);
        else if (!(flag & same)) {
          value += this.#number(next);
          next += 2;
        }
        return value;
      });
    };
    const [xs, ys] = [coordinates(2, 16), coordinates(4, 32)];
    const points = flags.map((flag, index) => ({
      x: xs[index] ?? 0,
      y: ys[index] ?? 0,
      isOnLine: (flag & 1) === 1,
    }));
    return ends.map((end, index) => points.slice((ends[index - 1] ?? -1) + 1, end + 1));
  }

  /** Letters with accents are put together from others. */
  #joinedContours(start: number): readonly Contour[] {
    const contours: Contour[] = [];
    let next = start;
    let flags = part.hasMore;
    while (flags & part.hasMore) {
      flags = this.#word(next);
      if (flags & (part.isScaled | part.isStretched | part.isTurned) || !(flags & part.isMoved)) {
        throw new Error('The font joins letters in a way that this program does not know.');
      }
      const glyph = this.#word(next + 2);
      const isLong = (flags & part.hasWords) !== 0;
      const [dx, dy] = isLong
        ? [this.#number(next + 4), this.#number(next + 6)]
        : [this.#bytes.readInt8(next + 4), this.#bytes.readInt8(next + 5)];
      const moved = this.contoursOf(glyph).map((contour) =>
        contour.map((point) => ({ ...point, x: point.x + dx, y: point.y + dy })),
      );
      contours.push(...moved);
      next += isLong ? 8 : 6;
    }
    return contours;
  }

  #unicodeMap(): number {
    const table = this.#table('cmap');
    for (let entry = table + 4; entry < table + 4 + this.#word(table + 2) * 8; entry += 8) {
      const map = table + this.#long(entry + 4);
      if (this.#word(map) === 4) return map;
    }
    throw new Error('The font has no list of letters that this program can read.');
  }

  #glyphAddress(glyph: number): number {
    const isLong = this.#word(this.#table('head') + 50) === 1;
    const entry = this.#table('loca') + glyph * (isLong ? 4 : 2);
    return this.#table('glyf') + (isLong ? this.#long(entry) : this.#word(entry) * 2);
  }

  #table(name: string): number {
    const start = this.#tables.get(name);
    if (start === undefined) throw new Error(`The font has no table ${name}.`);
    return start;
  }

  #word = (at: number): number => this.#bytes.readUInt16BE(at);
  #number = (at: number): number => this.#bytes.readInt16BE(at);
  #long = (at: number): number => this.#bytes.readUInt32BE(at);
}
