import { cornerOpacity, drawFile, drawLogo } from '../testing/draw-file';
import { heldPhoto, takeHdrPhoto } from '../testing/held-photo';
import { developPhoto } from './develop-photo';

/** The colours at the top and at the bottom. */
async function coloursOf(photo: Blob): Promise<{ top: number[]; bottom: number[] }> {
  const picture = await createImageBitmap(photo);
  const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d');
  context?.drawImage(picture, 0, 0);
  const colourAt = (y: number) => [...(context?.getImageData(9, y, 1, 1).data.slice(0, 3) ?? [])];
  return { top: colourAt(4), bottom: colourAt(picture.height - 5) };
}

/** Dark on the left, red on the right, with a note that the camera was held upright. */
async function drawWebp(): Promise<File> {
  const context = new OffscreenCanvas(64, 48).getContext('2d', { alpha: false });
  if (context) context.fillStyle = 'red';
  context?.fillRect(32, 0, 32, 48);
  const webp = await context?.canvas.convertToBlob({ type: 'image/webp', quality: 1 });
  const note = [73, 73, 42, 0, 8, 0, 0, 0, 1, 0, 0x12, 1, 3, 0, 1, 0, 0, 0, 6, 0, 0, 0, 0, 0, 0, 0];
  const chunk = new Uint8Array([
    ...new TextEncoder().encode('EXIF'),
    note.length,
    0,
    0,
    0,
    ...note,
  ]);
  return new File([webp ?? '', chunk], 'hut.webp', { type: 'image/webp' });
}

it.each([
  ['HEIC', async () => heldPhoto],
  ['HDR', takeHdrPhoto],
  ['WebP', drawWebp],
])('turns a %s photo upright, keeps its colours and makes a JPEG of it', async (_, takePhoto) => {
  const file = await takePhoto();
  const { content, facts } = await developPhoto(file, await file.arrayBuffer());

  expect(facts).toMatchObject({ width: 48, height: 64, orientation: 1, mime_type: 'image/jpeg' });
  const { top, bottom } = await coloursOf(content);
  expect(Math.max(...top)).toBeLessThan(50);
  expect(bottom[0]).toBeGreaterThan(250);
  expect(Math.max(...bottom.slice(1))).toBeLessThan(8);
});

/** A small photo whose header claims 285 megapixels; what is missing of it is taken for grey. */
async function drawPanorama(type: string): Promise<File> {
  const photo = await drawFile('panorama', 60, 40, type);
  const file = new DataView(await photo.arrayBuffer());
  if (type === 'image/png') {
    file.setUint32(16, 30_000);
    file.setUint32(20, 9500);
  } else {
    let at = 2;
    while (file.getUint16(at) !== 0xffc0) at += 2 + file.getUint16(at + 2);
    file.setUint16(at + 5, 9500);
    file.setUint16(at + 7, 30_000);
  }
  return new File([file], photo.name, { type });
}

it('makes a JPEG smaller that has too many pixels to be printed', async () => {
  const panorama = await drawPanorama('image/jpeg');
  const { content, facts } = await developPhoto(panorama, await panorama.arrayBuffer());

  expect(facts).toMatchObject({ width: 11_250, height: 3563, size: content.size });
  expect(await createImageBitmap(content)).toMatchObject({ width: 11_250, height: 3563 });
});

it('makes it smaller also where browsers unpack photos only whole', async () => {
  vi.stubGlobal('ImageDecoder', undefined);
  const panorama = await drawPanorama('image/jpeg');
  const picture = await createImageBitmap(new ImageData(60, 19));
  Object.defineProperties(picture, { width: { value: 30_000 }, height: { value: 9500 } });
  vi.spyOn(globalThis, 'createImageBitmap').mockResolvedValueOnce(picture);
  const { content, facts } = await developPhoto(panorama, await panorama.arrayBuffer());

  expect(facts).toMatchObject({ width: 11_239, height: 3559, size: content.size });
});

it('refuses other photos that have too many', async () => {
  const panorama = await drawPanorama('image/png');
  const developing = developPhoto(panorama, await panorama.arrayBuffer());

  await expect(developing).rejects.toMatchObject({ code: 'FILE_TOO_LARGE_ERROR' });
});

it.each([
  ['photo', async () => heldPhoto],
  ['HDR photo', takeHdrPhoto],
])('knows when an iPhone took a %s', async (_, takePhoto) => {
  const photo = await takePhoto();
  const { facts } = await developPhoto(photo, await photo.arrayBuffer());

  expect(facts.date_added).toBe(new Date(2024, 7, 3, 18, 20).getTime() / 1000);
});

it.each(['image/png', 'image/webp'])('keeps transparent places of a photo in %s', async (type) => {
  const logo = await drawLogo('logo', type);
  const { content, large, small, facts } = await developPhoto(logo, await logo.arrayBuffer());

  expect(facts.mime_type).toBe('image/png');
  expect(await Promise.all([content, large, small].map(cornerOpacity))).toEqual([0, 0, 0]);
});
