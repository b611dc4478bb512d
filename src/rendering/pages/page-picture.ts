import type { CancellablePromise } from '@/core/async/promises';
import { type CenterRect, scaleSize, type XywhRect } from '@/core/geometry/geometry';
import { createNamedLogger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import {
  type DrawablePicture,
  drawFramedPicture,
  toDrawablePicture,
  toLoadableSize,
} from '@/photos/crop/framed-picture';
import { imagePropsOf } from '@/photos/images/image-props';
import type { ImageService } from '@/photos/images/image-service';
import { boundsOfTurned, drawTurned, type PagePart } from './page-part';

const logger = createNamedLogger('PagePicture');

/** Smaller ones than this part of what is there are loaded anew, to save memory. */
const TOLERATED_SURPLUS = 0.8;

/** A photo or a text in its frame. */
export class PagePicture implements PagePart {
  readonly bounds: XywhRect;

  private shown: DrawablePicture | undefined;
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
      const picture = await toDrawablePicture(await load);
      if (this.load === load) this.show(picture);
      else picture.bitmap.close();
    } catch (error) {
      if (this.load !== load) return;
      logger.warn('render image error', this.entry.resource.id, error);
      // The next look at it tries again.
      this.wantedHeight = 0;
    }
  }

  draw(context: CanvasRenderingContext2D, missingPhoto?: string): void {
    const { imagePlacement: crop } = this.entry;
    drawTurned(context, this.frame, crop.frameRotation, () =>
      drawFramedPicture(context, {
        frame: this.frame,
        border: crop.border,
        picture: this.shown && { ...this.shown, crop },
        missing: isPhotoEntry(this.entry) ? missingPhoto : undefined,
      }),
    );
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
