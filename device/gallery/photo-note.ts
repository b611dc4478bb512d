import type { PhotoFacts } from './gallery-photo';

/** All that the gallery knows about a photo. */
export interface PhotoNote extends PhotoFacts {
  readonly path: string;
  readonly origin: string;
  /** Its mark; photos of earlier times have none. */
  readonly content?: string;
  readonly album: string;
  readonly title: string;
}

const HEADER_SIZE = 6;
const LARGEST_NOTE = 4096;
const LENGTH_SIZE = 4;

/**
 * Puts the note into a copy, so that a lost table can be written again: as the comment of a JPEG, else
 * behind the end of the picture, where only we look.
 */
export function withNote(copy: Blob, note: PhotoNote): Blob {
  const text = new TextEncoder().encode(JSON.stringify(note));
  if (copy.type !== 'image/jpeg') {
    return new Blob([copy, text, Uint32Array.of(text.length)], { type: copy.type });
  }
  const header = new DataView(new ArrayBuffer(HEADER_SIZE));
  header.setUint32(0, 0xffd8fffe);
  header.setUint16(4, text.length + 2);
  return new Blob([header, text, copy.slice(2)], { type: copy.type });
}

export async function readNote(copy: Blob): Promise<PhotoNote | undefined> {
  const start = await copy.slice(0, HEADER_SIZE + LARGEST_NOTE).arrayBuffer();
  const header = new DataView(start);
  if (start.byteLength < HEADER_SIZE) return undefined;
  if (header.getUint16(0) !== 0xffd8) return readNoteBehind(copy);
  if (header.getUint32(0) !== 0xffd8fffe) return undefined;
  const text = new Uint8Array(start, HEADER_SIZE, header.getUint16(4) - 2);
  return JSON.parse(new TextDecoder().decode(text)) as PhotoNote;
}

async function readNoteBehind(copy: Blob): Promise<PhotoNote> {
  const [length = 0] = new Uint32Array(await copy.slice(-LENGTH_SIZE).arrayBuffer());
  const text = await copy.slice(-LENGTH_SIZE - length, -LENGTH_SIZE).text();
  return JSON.parse(text) as PhotoNote;
}
