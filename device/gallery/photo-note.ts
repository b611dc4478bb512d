import type { PhotoFacts } from './photo-table';

/** All that the gallery knows about a photo. */
export interface PhotoNote extends PhotoFacts {
  readonly path: string;
  readonly origin: string;
  readonly album: string;
  readonly title: string;
}

const HEADER_SIZE = 6;
const LARGEST_NOTE = 4096;

/** Puts the note into a JPEG as its comment, so that a lost table can be written again. */
export function withNote(jpeg: Blob, note: PhotoNote): Blob {
  const text = new TextEncoder().encode(JSON.stringify(note));
  const header = new DataView(new ArrayBuffer(HEADER_SIZE));
  header.setUint32(0, 0xffd8fffe);
  header.setUint16(4, text.length + 2);
  return new Blob([header, text, jpeg.slice(2)], { type: jpeg.type });
}

export async function readNote(jpeg: Blob): Promise<PhotoNote | undefined> {
  const start = await jpeg.slice(0, HEADER_SIZE + LARGEST_NOTE).arrayBuffer();
  const header = new DataView(start);
  if (start.byteLength < HEADER_SIZE || header.getUint32(0) !== 0xffd8fffe) return undefined;
  const text = new Uint8Array(start, HEADER_SIZE, header.getUint16(4) - 2);
  return JSON.parse(new TextDecoder().decode(text)) as PhotoNote;
}
