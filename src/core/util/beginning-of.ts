/** An emoji is one letter of several characters, and is left out whole. */
export function beginningOf(text: string, length: number): string {
  return text.slice(0, new Intl.Segmenter().segment(text).containing(length)?.index);
}
