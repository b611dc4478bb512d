import { Directive } from '@angular/core';
import {
  ArrowLeftRight,
  Crop,
  Image,
  Proportions,
  RotateCcwSquare,
  RotateCwSquare,
  Shuffle,
  SlidersHorizontal,
  TrianglesCenterlineDashedVertical,
} from 'lucide';
import {
  CHANGE_ORIENTATION,
  OVERLAPPING_CIRCLES,
  PHOTO_WITH_MAGNIFIER,
  RAISED_PRINT,
  ratioFrame,
} from './drawings';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-change-format' })
export class IconChangeFormat {
  readonly graphic = lineIcon(Proportions);
}

@Directive({ selector: 'icon-change-format-single-photo' })
export class IconChangeFormatSinglePhoto {
  readonly graphic = lineIcon(Proportions);
}

@Directive({ selector: 'icon-change-orientation' })
export class IconChangeOrientation {
  readonly graphic = lineIcon(CHANGE_ORIENTATION);
}

@Directive({ selector: 'icon-correction' })
export class IconCorrection {
  readonly graphic = lineIcon(SlidersHorizontal);
}

@Directive({ selector: 'icon-crop-16x9' })
export class IconCrop16x9 {
  readonly graphic = lineIcon(ratioFrame(16, 9));
}

@Directive({ selector: 'icon-crop-1x1' })
export class IconCrop1x1 {
  readonly graphic = lineIcon(ratioFrame(1, 1));
}

@Directive({ selector: 'icon-crop-2x3' })
export class IconCrop2x3 {
  readonly graphic = lineIcon(ratioFrame(2, 3));
}

@Directive({ selector: 'icon-crop-3x2' })
export class IconCrop3x2 {
  readonly graphic = lineIcon(ratioFrame(3, 2));
}

@Directive({ selector: 'icon-crop-3x4' })
export class IconCrop3x4 {
  readonly graphic = lineIcon(ratioFrame(3, 4));
}

@Directive({ selector: 'icon-crop-4x3' })
export class IconCrop4x3 {
  readonly graphic = lineIcon(ratioFrame(4, 3));
}

@Directive({ selector: 'icon-crop-9x16' })
export class IconCrop9x16 {
  readonly graphic = lineIcon(ratioFrame(9, 16));
}

@Directive({ selector: 'icon-crop-manual' })
export class IconCropManual {
  readonly graphic = lineIcon(Crop);
}

@Directive({ selector: 'icon-crop-original' })
export class IconCropOriginal {
  readonly graphic = lineIcon(Image);
}

@Directive({ selector: 'icon-filter' })
export class IconFilter {
  readonly graphic = lineIcon(OVERLAPPING_CIRCLES);
}

@Directive({ selector: 'icon-mirror' })
export class IconMirror {
  readonly graphic = lineIcon(TrianglesCenterlineDashedVertical);
}

@Directive({ selector: 'icon-photo-with-magnifier' })
export class IconPhotoWithMagnifier {
  readonly graphic = lineIcon(PHOTO_WITH_MAGNIFIER);
}

@Directive({ selector: 'icon-raised-print' })
export class IconRaisedPrint {
  readonly graphic = lineIcon(RAISED_PRINT);
}

@Directive({ selector: 'icon-rotate-left' })
export class IconRotateLeft {
  readonly graphic = lineIcon(RotateCcwSquare);
}

@Directive({ selector: 'icon-rotate-right' })
export class IconRotateRight {
  readonly graphic = lineIcon(RotateCwSquare);
}

@Directive({ selector: 'icon-shuffle' })
export class IconShuffle {
  readonly graphic = lineIcon(Shuffle);
}

@Directive({ selector: 'icon-swap' })
export class IconSwap {
  readonly graphic = lineIcon(ArrowLeftRight);
}
