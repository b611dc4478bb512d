const longestName = 40;
const letters = new Intl.Segmenter();

/** An emoji is one letter of several characters, and is left out whole. */
export const shortened = (name: string, length = longestName): string =>
  name.slice(0, letters.segment(name).containing(length)?.index);

export function nameOfCopy(name: string, takenNames: readonly string[]): string {
  for (let number = 2; ; number++) {
    const ending = ` (${number})`;
    const copyName = `${shortened(name, longestName - ending.length)}${ending}`;
    if (!takenNames.includes(copyName)) return copyName;
  }
}
