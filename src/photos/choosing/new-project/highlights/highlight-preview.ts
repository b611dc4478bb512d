import type { PhotoGeoTime } from '@/analysis/groups/photo-group';

/** Three quarters in, a journey has arrived; a picture that lies fits the card. */
export function getPreviewImageId(photos: readonly PhotoGeoTime[]): string | undefined {
  const wanted = Math.floor(0.75 * photos.length);
  const nearestFirst = photos
    .map((photo, index) => ({ photo, distance: Math.abs(index - wanted) }))
    .sort((a, b) => a.distance - b.distance)
    .map(({ photo }) => photo);
  const [nearest] = nearestFirst;
  return (nearestFirst.find(({ width, height }) => width > height) ?? nearest)?.id;
}
