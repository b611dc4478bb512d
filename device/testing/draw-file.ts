/** A photo of its own size, half black and half white. */
export async function drawFile(
  name: string,
  width: number,
  height: number,
  type = 'image/jpeg',
): Promise<File> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d');
  context?.fillRect(0, 0, width / 2, height);
  const picture = await canvas.convertToBlob({ type });
  return new File([picture], name, { type, lastModified: Date.UTC(2024, 5, 1) });
}
