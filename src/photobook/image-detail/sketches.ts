import type { ChoiceSketch } from '@/photos/image-detail/choice-sketch';

const PAGE = { width: 48, lines: '' };
const SPREAD = { width: 95, lines: 'M47.5 1v67' };
const OPEN_COVER = { width: 95, lines: 'M45 1v67M50 1v67' };

export const coverSketches = {
  front: { ...OPEN_COVER, photos: [[54, 21, 36, 26]] },
  back: { ...OPEN_COVER, photos: [[5, 21, 36, 26]] },
  none: { ...OPEN_COVER, photos: [] },
} satisfies Readonly<Record<string, ChoiceSketch>>;

export const pageSketches = {
  auto: {
    ...PAGE,
    photos: [
      [5, 6, 17, 33],
      [26, 6, 17, 20],
      [5, 43, 17, 20],
      [26, 30, 17, 33],
    ],
  },
  single: { ...PAGE, photos: [[5, 18, 38, 33]] },
  double: { ...SPREAD, photos: [[5, 18, 85, 33]] },
} satisfies Readonly<Record<string, ChoiceSketch>>;
