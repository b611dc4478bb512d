import type { CancellablePromise } from '@/core/async/promises';
import { loadImageBitmap } from '@/core/dom/images';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { type CenterRect, scaleSize, type Size, type XywhRect } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { borderWidthOf } from '@/core/image-placement';
import { createNamedLogger } from '@/core/logger/logger';
import { isPhotoEntry, type PlaceableResource } from '@/core/project-model/library';
import type { ImageResourceData } from '@/core/resource-kinds';
import { pictureInFrame } from '@/photos/crop/picture-in-frame';
import { imagePropsOf } from '@/photos/images/image-props';
import type { ImageService } from '@/photos/images/image-service';
import { boundsOfTurned, drawTurned, type PagePart } from './page-part';

const logger = createNamedLogger('PagePicture');

/** Smaller ones than this part of what is there are loaded anew, to save memory. */
const TOLERATED_SURPLUS = 0.8;
/** Web views refuse larger pictures, and no photo gains by them. */
const LARGEST: Size<PX> = { width: 4096 as PX, height: 4096 as PX };
/** In lengths of the page: the border reaches under the picture, so that no gap shows. */
const OVERLAP = 0.1;

/** A photo or a text in its frame. */
export class PagePicture implements PagePart {
  readonly bounds: XywhRect;

  private shown: { readonly bitmap: ImageBitmap; readonly data: ImageResourceData } | undefined;
  private wantedHeight = 0;
  private load: CancellablePromise<ImageResourceData> | undefined;

  constructor(
    private readonly entry: PlaceableResource,
    private readonly frame: CenterRect,
    private readonly imageService: ImageService,
  ) {
    this.bounds = boundsOfTurned(frame, entry.imagePlacement.frameRotation);
  }

  async sharpen(zoom: number): Promise<void> {
    const dimensions = toLoadableSize(scaleSize(this.frame, zoom));
    const { height } = dimensions;
    if (height <= this.wantedHeight && height >= TOLERATED_SURPLUS * this.wantedHeight) return;
    this.load?.cancel();
    const load = this.imageService.loadThumbnail({ ...imagePropsOf(this.entry), dimensions });
    this.wantedHeight = height;
    this.load = load;
    try {
      const data = await load;
      const bitmap = await loadImageBitmap(data.imageRes);
      if (this.load === load) this.show({ bitmap, data });
      else bitmap.close();
    } catch (error) {
      if (this.load !== load) return;
      logger.warn('render image error', this.entry.resource.id, error);
      // The next look at it tries again.
      this.wantedHeight = 0;
    }
  }

  draw(context: CanvasRenderingContext2D, missingPhoto?: string): void {
    const { imagePlacement } = this.entry;
    const { width, height } = this.frame;
    const border = borderWidthOf(imagePlacement.border);
    const opening = { width: width - 2 * border, height: height - 2 * border };
    drawTurned(context, this.frame, imagePlacement.frameRotation, () => {
      if (border > 0) drawBorder(context, this.frame, border, imagePlacement.border.color);
      context.beginPath();
      context.rect(-opening.width / 2, -opening.height / 2, opening.width, opening.height);
      context.clip();
      if (this.shown) drawPicture(context, this.shown, this.entry, opening);
      else if (missingPhoto && isPhotoEntry(this.entry)) {
        context.fillStyle = missingPhoto;
        context.fill();
      }
    });
  }

  free(): void {
    this.load?.cancel();
    this.load = undefined;
    this.wantedHeight = 0;
    this.show(undefined);
  }

  private show(next: typeof this.shown): void {
    this.shown?.bitmap.close();
    this.shown = next;
  }
}

function drawPicture(
  context: CanvasRenderingContext2D,
  { bitmap, data }: { readonly bitmap: ImageBitmap; readonly data: ImageResourceData },
  { imagePlacement }: PlaceableResource,
  opening: Size,
): void {
  const { size, matrix } = pictureInFrame(data, imagePlacement, opening);
  const { a, b, c, d, e, f } = matrix;
  context.transform(a, b, c, d, e, f);
  context.drawImage(bitmap, -size.width / 2, -size.height / 2, size.width, size.height);
}

function drawBorder(
  context: CanvasRenderingContext2D,
  { width, height }: Size,
  border: number,
  color: string,
): void {
  const lineWidth = border + OVERLAP;
  context.strokeStyle = color;
  context.lineWidth = lineWidth;
  context.strokeRect(
    (lineWidth - width) / 2,
    (lineWidth - height) / 2,
    width - lineWidth,
    height - lineWidth,
  );
}

function toLoadableSize(size: Size<PX>): Size<PX> {
  const isTooLarge = size.width > LARGEST.width || size.height > LARGEST.height;
  return isTooLarge ? new AspectRatio(size).objectFitContain(LARGEST) : size;
}
