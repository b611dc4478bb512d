import { sleep } from '@/core/async/timing';
import { pixelsToUnpack, withRoom } from './unpacking-room';

/** The start of a photo as wide as high, which is all that is looked at. */
function startOf(format: 'png' | 'progressive' | 'baseline', side: number): Blob {
  const start = new DataView(new ArrayBuffer(24));
  if (format === 'png') {
    start.setUint32(0, 0x89504e47);
    start.setUint32(16, side);
    start.setUint32(20, side);
  } else {
    start.setUint32(0, format === 'progressive' ? 0xffd8ffc2 : 0xffd8ffc0);
    start.setUint16(7, side);
    start.setUint16(9, side);
  }
  return new Blob([start]);
}

/** Each photo stays until as many as expected are there together, and gives more the time to come. */
async function countTogether(photos: readonly Blob[], expected: number): Promise<number> {
  const together = Promise.withResolvers<undefined>();
  let present = 0;
  let most = 0;
  const unpack = async (): Promise<void> => {
    most = Math.max(most, ++present);
    if (present === expected) together.resolve(undefined);
    await together.promise;
    await sleep(20);
    present -= 1;
  };
  await Promise.all(
    photos.map((photo) => pixelsToUnpack(photo).then((pixels) => withRoom(pixels, unpack))),
  );
  return most;
}

it.each([
  ['huge PNG', startOf('png', 12_000), 1],
  ['large progressive JPEG', startOf('progressive', 5000), 2],
  ['small PNG', startOf('png', 1000), 7],
  ['large JPEG that can be reduced', startOf('baseline', 12_000), 7],
])('lets only as many workers unpack a %s as there is room for', async (_, photo, expected) => {
  const photos = Array.from({ length: 7 }, () => photo);
  expect(await countTogether(photos, expected)).toBe(expected);
});
