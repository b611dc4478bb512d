import type { LoadedPhoto } from '@/model/project/photo';

/** In px. */
export const PREVIEW_SIZE = 45;
const ROOM_FOR_ELLIPSIS = 30;

export interface GroupPreview {
  readonly photos: readonly LoadedPhoto[];
  /** Whether the row is full, so that an ellipsis stands before its last photo. */
  readonly isFull: boolean;
}

/** The first photos that find room, and the last one. */
export function previewOf(photos: readonly LoadedPhoto[], cardWidth: number): GroupPreview {
  const slots = Math.max(Math.floor((cardWidth - ROOM_FOR_ELLIPSIS) / PREVIEW_SIZE), 0);
  if (slots === 0) return { photos: [], isFull: false };
  if (photos.length <= slots) return { photos, isFull: photos.length === slots };
  return { photos: [...photos.slice(0, slots - 1), ...photos.slice(-1)], isFull: true };
}
