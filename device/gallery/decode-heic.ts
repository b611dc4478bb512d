import { shareSuccess } from '@/core/async/share-success';
import type { DecodedPhoto } from './decode-photo';
import { profileOfHeif } from './heif-boxes';
import type { Size } from './photo-copies';

/** The part of the library that we use. */
interface HeifLibrary {
  readonly HeifDecoder: new () => HeifDecoder;
}

interface HeifDecoder {
  /** Answers no pictures for a file that it cannot read. */
  decode(file: ArrayBuffer): HeifPicture[];
}

interface HeifPicture {
  is_primary(): boolean;
  get_width(): number;
  get_height(): number;
  display(target: ImageData, done: (target: ImageData | null) => void): void;
  free(): void;
}

type StartLibrary = (options: { readonly wasmBinary: ArrayBuffer }) => HeifLibrary;

/** Files of their own, so that whoever wants to can put another version of the library there. */
const FOLDER = '/device/libheif';

/** The entry "rXYZ" of a colour profile. */
const RED = 0x7258595a;

/** Large and needed by few, so it is loaded with the first photo. */
async function createDecoder(): Promise<HeifDecoder> {
  const program = await fetch(`${FOLDER}/libheif.wasm`);
  const start = await loadScript();
  const { HeifDecoder } = start({ wasmBinary: await program.arrayBuffer() });
  return new HeifDecoder();
}

/** A decoder never gives back the room that its largest photo took, so a huge one gets its own. */
const HUGE_PHOTO = 25e6;
let startDecoder = shareSuccess(createDecoder);

/** The script is no module: it hands its content to a global function of this name. */
const loadScript = shareSuccess(async (): Promise<StartLibrary> => {
  const loaded = Promise.withResolvers<StartLibrary>();
  const define = (_needs: unknown, content: () => StartLibrary) => loaded.resolve(content());
  Object.assign(globalThis, { define: Object.assign(define, { amd: true }) });
  const address = `${FOLDER}/libheif.js`;
  await import(/* @vite-ignore */ address);
  return loaded.promise;
});

/** Reads what hardly any browser can read by itself. The photo is upright. */
export async function decodeHeic(file: ArrayBuffer): Promise<DecodedPhoto> {
  const decoder = await startDecoder();
  const pictures = decoder.decode(file);
  try {
    const photo = pictures.find((picture) => picture.is_primary());
    if (!photo) throw new Error('There is no photo in the file');
    const size = { width: photo.get_width(), height: photo.get_height() };
    if (size.width * size.height > HUGE_PHOTO) startDecoder = shareSuccess(createDecoder);
    const pixels = newPixels(size, colorSpaceOf(file));
    await fill(pixels, photo);
    return { picture: await createImageBitmap(pixels), size };
  } finally {
    for (const picture of pictures) picture.free();
  }
}

/** Firefox knows only the web's usual colours, in which the photo looks a little paler. */
function newPixels({ width, height }: Size, colorSpace: PredefinedColorSpace): ImageData {
  try {
    return new ImageData(width, height, { colorSpace });
  } catch {
    return new ImageData(width, height);
  }
}

const fill = (pixels: ImageData, photo: HeifPicture): Promise<void> =>
  new Promise((resolve, reject) => {
    photo.display(pixels, (filled) => {
      if (filled) resolve();
      else reject(new Error('The photo cannot be unpacked'));
    });
  });

/** Phones photograph in more colours than the web's usual ones; their profile has a stronger red. */
function colorSpaceOf(file: ArrayBuffer): PredefinedColorSpace {
  try {
    const profile = profileOfHeif(file);
    return profile && redOf(profile) > 0.48 ? 'display-p3' : 'srgb';
  } catch {
    // A photo with a damaged profile still is a photo.
    return 'srgb';
  }
}

/** A profile begins with a list of its entries and the places where they stand. */
function redOf(profile: DataView): number {
  for (let at = 132, left = profile.getUint32(128); left > 0; at += 12, left--) {
    if (profile.getUint32(at) !== RED) continue;
    return profile.getInt32(profile.getUint32(at + 4) + 8) / 0x10000;
  }
  return 0;
}
