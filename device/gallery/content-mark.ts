const PIECE = 65_536;

/**
 * Tells a photo from all others, whatever name and date its file has got. Three pieces of the file
 * do that: to read all of it would take as long as to unpack the photo.
 */
export async function contentMark(file: Blob): Promise<string> {
  const middle = Math.floor(file.size / 2);
  const starts = [0, middle, Math.max(file.size - PIECE, 0)];
  const pieces = new Blob(starts.map((start) => file.slice(start, start + PIECE)));
  const digest = await crypto.subtle.digest('SHA-256', await pieces.arrayBuffer());
  return `${file.size} ${btoa(String.fromCharCode(...new Uint8Array(digest)))}`;
}
