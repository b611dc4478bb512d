import type { CoverSketches } from '@/projects/paged-projects/image-detail/cover-menu';

/** A sheet that hangs on its binding, with the edge that the binding takes. */
const SHEET = { width: 48, lines: 'M1 12h46' + marks(8) };

export const coverSketches: CoverSketches = {
  front: { ...SHEET, photos: [[6, 18, 36, 44]] },
  none: { ...SHEET, photos: [] },
};

function marks(count: number): string {
  const distance = 48 / (count + 1);
  return Array.from({ length: count }, (_, index) => `M${(index + 1) * distance} -2v7`).join('');
}
