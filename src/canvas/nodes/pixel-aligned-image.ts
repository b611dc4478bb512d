import type { Context } from 'konva/lib/Context';
import { Image } from 'konva/lib/shapes/Image';
import { roundTo } from '@/core/geometry/geometry';

/**
 * A picture that was made for just the pixels it covers. With `lvDisableImageSmoothing` they stay as
 * sharp as they are, unless the picture lies at an angle.
 */
export class PixelAlignedImage extends Image {
  override _sceneFunc(context: Context): void {
    const isSharp = this.getAttr('lvDisableImageSmoothing') === true && this.isUpright();
    const smoothing = context.imageSmoothingEnabled;
    if (isSharp) context.imageSmoothingEnabled = false;
    super._sceneFunc(context);
    context.imageSmoothingEnabled = smoothing;
  }

  private isUpright(): boolean {
    return roundTo(Math.abs(this.getAbsoluteRotation()), 2) % 90 === 0;
  }
}
