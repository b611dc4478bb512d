/** As the eye sees it, from 0 to 255. Takes red, green and blue. */
export function brightnessOf([red = 0, green = 0, blue = 0]: Iterable<number>): number {
  return 0.3 * red + 0.59 * green + 0.11 * blue;
}

/** Takes a colour such as "#ffee00". */
export function brightnessOfColor(color: string): number {
  return brightnessOf([1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16)));
}
