import { noteInJpeg } from '../samples/jpeg-exif';
import { captureTime, readPhotoExif } from './photo-exif';

async function photoWith(note: Parameters<typeof noteInJpeg>[1]): Promise<ArrayBuffer> {
  const canvas = new OffscreenCanvas(8, 8);
  canvas.getContext('2d')?.fillRect(0, 0, 8, 8);
  return noteInJpeg(await canvas.convertToBlob({ type: 'image/jpeg' }), note).arrayBuffer();
}

describe('what a photo says about itself', () => {
  it.each([
    ['at home', [48.1987, 14.2412]],
    ['south and west', [-22.9519, -43.2105]],
  ] as const)('reads back the time and place of a photo taken %s', async (_, place) => {
    const taken = new Date(2025, 6, 12, 9, 20, 31);
    const exif = await readPhotoExif(await photoWith({ taken, place, isFavorite: true }));

    expect(exif.taken).toBe(taken.getTime() / 1000);
    expect(exif.lat).toBeCloseTo(place[0], 4);
    expect(exif.lon).toBeCloseTo(place[1], 4);
    expect(exif.isFavorite).toBe(true);
  });

  it('takes a photo without details as it is', async () => {
    const exif = await readPhotoExif(new TextEncoder().encode('no picture').buffer);

    expect(exif).toEqual({ taken: undefined, orientation: 1, isFavorite: false });
  });

  it.each([
    ['2025:07:12 09:20:31', new Date(2025, 6, 12, 9, 20, 31).getTime() / 1000],
    ['1954:07:12 09:20:31', new Date(1954, 6, 12, 9, 20, 31).getTime() / 1000],
    ['0000:00:00 00:00:00', undefined],
    [undefined, undefined],
  ])('reads the capture time %s', (time, expected) => {
    expect(captureTime(time)).toBe(expected);
  });

  it('keeps the clock of the place where a photo was taken', async () => {
    const taken = new Date(2025, 6, 12, 23, 20);
    const photo = new Uint8Array(await photoWith({ taken }));
    const text = String.fromCharCode(...photo);
    const zone = text.search(/[+-]\d\d:\d\d\0/);
    photo.set(new TextEncoder().encode(text.startsWith('-07', zone) ? '+09' : '-07'), zone);

    expect((await readPhotoExif(photo.buffer)).taken).toBe(taken.getTime() / 1000);
  });
});
