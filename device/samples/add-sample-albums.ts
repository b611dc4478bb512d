import { endProgress, startProgress } from '../gallery/gallery-progress';
import { importCounted, type PhotoFile } from '../gallery/import-photos';
import { findKnownOrigins, SCREENSHOT_ALBUM } from '../gallery/photo-table';
import { deviceTexts } from '../texts';
import { forEachAtOnce, MANY_WORKERS, WorkerPool } from '../workers/worker-pool';
import { planSamplePhotos, type SampleAlbum, type SamplePhoto } from './sample-albums';

const albumName = deviceTexts<SampleAlbum>({
  de: {
    norway: 'Norwegen im Juli',
    garden: 'Fest im Garten',
    autumn: 'Herbst in den Bergen',
    winter: 'Winterlichter',
    spring: 'Frühling',
    screenshots: SCREENSHOT_ALBUM,
  },
  cs: {
    norway: 'Norsko v červenci',
    garden: 'Oslava na zahradě',
    autumn: 'Podzim v horách',
    winter: 'Zimní světla',
    spring: 'Jaro',
    screenshots: SCREENSHOT_ALBUM,
  },
  sk: {
    norway: 'Nórsko v júli',
    garden: 'Oslava v záhrade',
    autumn: 'Jeseň v horách',
    winter: 'Zimné svetlá',
    spring: 'Jar',
    screenshots: SCREENSHOT_ALBUM,
  },
});

const originOf = ({ motif }: SamplePhoto): string => `sample|${motif}`;

/** The chosen country, as the page's language names it. */
const homeCountry = (): string =>
  (document.documentElement.lang || navigator.language).split('-')[1]?.toUpperCase() ?? 'AT';

/** Soon drawn and soon liked: with these the gallery fills at once. */
const firstMotifs: readonly SamplePhoto['motif'][] = [
  'gardenLights',
  'harbourAtNight',
  'autumnForest',
  'morningCoffee',
  'riverTown',
  'springForest',
  'berryCake',
  'cityLights',
  'autumnPath',
  'riverLights',
  'citrus',
  'snowfallInTheCity',
];

const isEarly = ({ motif }: SamplePhoto): boolean => firstMotifs.includes(motif);

/**
 * Draws the sample albums in workers and adds each photo as soon as it is finished. Photos that
 * the gallery already holds are not drawn again.
 */
export async function addSampleAlbums(only?: SampleAlbum): Promise<void> {
  const photos = planSamplePhotos(new Date(), homeCountry())
    .filter(({ album }) => only === undefined || album === only)
    .sort((one, other) => Number(isEarly(other)) - Number(isEarly(one)));
  const known = await findKnownOrigins(photos.map(originOf));
  const missing = photos.filter((photo) => !known.has(originOf(photo)));
  const signal = startProgress('samples', missing.length);
  const painters = new WorkerPool<SamplePhoto, Blob>(
    () => new Worker(new URL('./samples.worker', import.meta.url), { type: 'module' }),
    MANY_WORKERS,
  );
  try {
    await forEachAtOnce(missing, MANY_WORKERS + 1, signal, async (photo) => {
      // A photo that could not be drawn is left out like a file that cannot be read.
      const jpeg = await painters.run(photo).catch(() => new Blob());
      await importCounted(toPhotoFile(photo, jpeg));
    });
  } finally {
    painters.close();
    endProgress(signal.aborted ? 'stopped' : 'finished');
  }
}

function toPhotoFile(photo: SamplePhoto, jpeg: Blob): PhotoFile {
  const time = photo.taken.toLocaleString('sv').replace(/[-:]/g, '').replace(' ', '_');
  const name = `${photo.album === 'screenshots' ? 'Screenshot' : 'IMG'}_${time}.jpg`;
  return {
    file: new File([jpeg], name, { type: 'image/jpeg', lastModified: photo.taken.getTime() }),
    album: albumName(photo.album),
    origin: originOf(photo),
  };
}
