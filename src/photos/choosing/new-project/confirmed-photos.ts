import { type LoadedPhoto, toPhotoResource } from '@/model/project/photo';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';

/** The end of a choice on the device, which knows no order but the one of the photos. */
export function confirmedPhotos(
  photos: readonly LoadedPhoto[],
  withAi: boolean,
): ImageLoadConfirmEvent {
  return { type: 'new', resources: { photos: photos.map(toPhotoResource), errors: [] }, withAi };
}
