const COLOUR = [200, 100, 50];

/**
 * Some browsers hand out noise in place of pictures, so that nobody is known by how their device draws.
 * Asked for those of a canvas on the page, they offer the customer to allow it.
 */
export function givesTruePixels(): boolean {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 4;
  const context = canvas.getContext('2d');
  if (!context) return true;
  context.fillStyle = `rgb(${COLOUR.join()})`;
  context.fillRect(0, 0, 4, 4);
  const { data } = context.getImageData(0, 0, 4, 4);
  // Others only change a few colours by so little that nobody sees it.
  return data.every((value, at) => Math.abs(value - (COLOUR[at % 4] ?? 255)) < 9);
}
