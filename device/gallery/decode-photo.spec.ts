import { drawFile, heldAs } from '../testing/draw-file';
import { decodePhoto } from './decode-photo';
import { readHeader } from './photo-header';

const photoHeld = async (orientation: number): Promise<File> =>
  heldAs(orientation, await drawFile('photo.jpg', 4000, 3000));

async function decode(file: File, share = 0.4) {
  const { picture, size } = await decodePhoto(file, await file.arrayBuffer(), () => share);
  const canvas = new OffscreenCanvas(40, 40);
  const context = canvas.getContext('2d');
  context?.drawImage(picture, 0, 0, 40, 40);
  const red = (x: number, y: number) => context?.getImageData(x, y, 1, 1).data[0] ?? -1;
  const isLight = { right: red(35, 5) > 200, bottom: red(5, 35) > 200 };
  const { width } = picture;
  picture.close();
  return { size, width, isLight };
}

describe('decoding a photo', () => {
  it.each([
    ['upright', 1, { width: 4000, height: 3000 }, 2000, { right: true, bottom: false }],
    ['lying on its side', 6, { width: 3000, height: 4000 }, 1500, { right: false, bottom: true }],
  ])('reduces one that is %s and knows its full size', async (_, held, size, width, isLight) => {
    expect(await decode(await photoHeld(held))).toEqual({ size, width, isLight });
  });

  it('gives all pixels of one that was held on its side', async () => {
    expect((await decode(await photoHeld(8), 1)).width).toBe(3000);
  });

  it('still takes a photo whose header tells no size', async () => {
    const photo = new Uint8Array(await (await photoHeld(1)).arrayBuffer());
    const padded = new Uint8Array([0xff, 0xd8, 0xff, ...photo.subarray(2)]);

    expect(readHeader(padded.buffer)).toBeUndefined();
    const file = new File([padded], 'photo.jpg', { type: 'image/jpeg' });
    expect((await decode(file)).size).toEqual({ width: 4000, height: 3000 });
  });

  it('takes one that lacks only the mark at its end, but no half one', async () => {
    const photo = await photoHeld(6);
    const withoutEnd = new File([photo.slice(0, -2)], photo.name, { type: photo.type });
    const half = new File([photo.slice(0, photo.size / 2)], photo.name, { type: photo.type });

    expect((await decode(withoutEnd)).isLight).toEqual({ right: false, bottom: true });
    await expect(decode(half)).rejects.toMatchObject({ code: 'INVALID_INPUT' });
  });
});
