import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { isWholeSide } from '../crop/crop-geometry';

export enum AspectRatioMode {
  /** The customer pulls the sides of the frame. */
  Manual,
  /** The frame has the shape of the photo and shows all of it. */
  Original,
  Custom,
  /** The frame belongs to somebody else, who keeps its shape. */
  Fixed,
}

export interface CropOption {
  readonly mode: AspectRatioMode;
  /** The shape of a custom option. */
  readonly ratio?: AspectRatio;
  readonly translationKey: string;
  readonly dataCy: string;
}

function optionOf(mode: AspectRatioMode, name: string, ratio?: AspectRatio): CropOption {
  return {
    mode,
    ...(ratio && { ratio }),
    translationKey: name && `IMAGE.EDIT.FORMATS.${name}`,
    dataCy: `image-editor-alter-${name.toLowerCase()}`,
  };
}

function customOption(width: number, height: number): CropOption {
  const ratio = new AspectRatio({ width, height });
  return optionOf(AspectRatioMode.Custom, `${width}_${height}`, ratio);
}

export const ORIGINAL_CROP = optionOf(AspectRatioMode.Original, 'ORIGINAL');
export const FIXED_ASPECT_RATIO = optionOf(AspectRatioMode.Fixed, '');
export const MANUAL_CROP = optionOf(AspectRatioMode.Manual, 'MANUAL');
export const CUSTOM_CROP_3_2 = customOption(3, 2);
export const CUSTOM_CROP_2_3 = customOption(2, 3);
export const CUSTOM_CROP_4_3 = customOption(4, 3);
export const CUSTOM_CROP_3_4 = customOption(3, 4);
export const CUSTOM_CROP_1_1 = customOption(1, 1);
export const CUSTOM_CROP_16_9 = customOption(16, 9);
export const CUSTOM_CROP_9_16 = customOption(9, 16);

export const OPTIONS: readonly CropOption[] = [
  ORIGINAL_CROP,
  MANUAL_CROP,
  CUSTOM_CROP_3_2,
  CUSTOM_CROP_2_3,
  CUSTOM_CROP_4_3,
  CUSTOM_CROP_3_4,
  CUSTOM_CROP_1_1,
  CUSTOM_CROP_16_9,
  CUSTOM_CROP_9_16,
];

/** The shapes of most classic prints. */
export const MINIMAL_OPTIONS: readonly CropOption[] = [CUSTOM_CROP_3_2, CUSTOM_CROP_2_3];

const SAME_RATIO = 0.01;

/** The shapes in which a photo can be cut for this paper: lying and standing. */
export function cropOptionsOfPaper(paper: AspectRatio): readonly CropOption[] {
  const lying = Math.max(paper.value, 1 / paper.value);
  const options = [lying, 1 / lying].map((ratio) => {
    const known = nearestCropOption(ratio, OPTIONS);
    if (known && distanceTo(ratio, known) < SAME_RATIO) return known;
    const name = ratio > 1 ? 'LANDSCAPE' : 'PORTRAIT';
    return optionOf(AspectRatioMode.Custom, name, new AspectRatio(ratio));
  });
  return [...new Set(options)];
}

export function nearestCropOption(
  ratio: number,
  offered: readonly CropOption[],
): CropOption | undefined {
  return offered.toSorted((a, b) => distanceTo(ratio, a) - distanceTo(ratio, b))[0];
}

/** The option that leads to this frame; `photo` is the size of the whole photo as it lies there. */
export function detectCropOption(frame: Size, photo: Size, offered = OPTIONS): CropOption {
  const showsAll =
    isWholeSide(frame.width / photo.width) && isWholeSide(frame.height / photo.height);
  if (showsAll && offered.includes(ORIGINAL_CROP)) return ORIGINAL_CROP;
  const frameRatio = AspectRatio.calculate(frame);
  const nearest = nearestCropOption(frameRatio, offered);
  return nearest && distanceTo(frameRatio, nearest) < SAME_RATIO ? nearest : MANUAL_CROP;
}

function distanceTo(wanted: number, { ratio }: CropOption): number {
  return ratio ? Math.abs(ratio.value - wanted) : Number.MAX_VALUE;
}
