import { formatOf } from './photo-format';

const PIECE = 65_536;

/**
 * Tells a photo from all others, whatever name and date its file has got. Three pieces of the file
 * do that: to read all of it would take as long as to unpack the photo. Where pixels aren't compressed,
 * pictures of one size can have all three in common, such as white edges.
 */
export async function contentMark(file: Blob): Promise<string> {
  const middle = Math.floor(file.size / 2);
  const starts = [0, middle, Math.max(file.size - PIECE, 0)];
  const pieces = new Blob(starts.map((start) => file.slice(start, start + PIECE)));
  const mark = `${file.size} ${await digestOf(pieces)}`;
  const isCompressed = formatOf(await file.slice(0, 12).arrayBuffer()) !== undefined;
  return isCompressed ? mark : `${mark} ${await digestOf(file)}`;
}

/** How earlier builds marked the same photo: by its pieces alone. */
export const earlierMark = (mark: string): string => mark.split(' ', 2).join(' ');

async function digestOf(part: Blob): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', await part.arrayBuffer());
  return btoa(String.fromCharCode(...new Uint8Array(digest)));
}
