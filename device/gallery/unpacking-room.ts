import { isTooLarge, readHeaderOf } from './photo-header';

/** Photos that are unpacked whole share these places of 25 MB, whichever worker unpacks them. */
const PLACES = 12;
const PLACE_SIZE = 25e6;

/** The pixels, and what is needed beside them meanwhile. */
const BYTES_PER_PIXEL = 6;

/** What is so small never has to wait. */
const FEW_PIXELS = 4e6;

/** For kinds whose header we do not read. */
const USUAL_PIXELS = 16e6;

/** How many pixels have to be held to show a photo in a share of its width; hardly any for a tile. */
export async function pixelsToUnpack(photo: Blob, share = 0): Promise<number> {
  const header = await readHeaderOf(photo);
  if (!header) return USUAL_PIXELS;
  const { size, isUnpackedWhole } = header;
  const pixels = size.width * size.height;
  return isUnpackedWhole || isTooLarge(size) ? pixels : pixels * share ** 2;
}

/** Does the work once there is room for its pixels; with a huge photo it waits until it is alone. */
export async function withRoom<Result>(
  pixels: number,
  work: () => Promise<Result>,
): Promise<Result> {
  if (pixels < FEW_PIXELS) return work();
  const wanted = Math.min(PLACES, Math.ceil((pixels * BYTES_PER_PIXEL) / PLACE_SIZE));
  // One photo after the other takes its places, or two could wait for each other with half of them.
  const leave = await navigator.locks.request('unpacking-room', () => takePlaces(wanted));
  try {
    return await work();
  } finally {
    leave();
  }
}

/** Each place is a lock, so that a worker that ends gives them back. */
function takePlaces(wanted: number): Promise<() => void> {
  const taken = Promise.withResolvers<() => void>();
  const left = Promise.withResolvers<undefined>();
  const waiting = new AbortController();
  let count = 0;
  const take = async (): Promise<void> => {
    if (count === wanted) return;
    count += 1;
    if (count === wanted) {
      waiting.abort();
      taken.resolve(() => left.resolve(undefined));
    }
    await left.promise;
  };
  for (let place = 1; place <= PLACES; place++) {
    navigator.locks
      .request(`unpacking-room-${place}`, { signal: waiting.signal }, take)
      .catch(() => undefined);
  }
  return taken.promise;
}
