import { get2dContext } from '@/core/dom/canvas';
import { toPxSize } from '@/core/geometry/geometry';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { LoadedPhoto } from '@/model/project/photo';
import { visibleCropRectangle } from '../crop/crop-geometry';
import { applyImageFilters } from '../filters/apply-image-filters';
import type { ImageProvider, ThumbnailRequest } from '../images/image-provider';

/** Draws photos whose every place has a colour of its own, and cuts them as a device does. */
export class DrawnPhotos implements ImageProvider<LoadedPhoto> {
  readonly requests: ThumbnailRequest<LoadedPhoto>[] = [];
  failure: Error | undefined;

  supportsImage = () => true;
  imagesExist = () => Promise.resolve([]);

  loadThumbnail(request: ThumbnailRequest<LoadedPhoto>): Promise<ImageResourceData> {
    const { image, dimensions, imagePlacement, filters } = request;
    this.requests.push(request);
    if (this.failure) return Promise.reject(this.failure);
    const cropRectangle = visibleCropRectangle(image.exif, imagePlacement);
    const { topLeft, bottomRight } = cropRectangle;
    const width = bottomRight.x - topLeft.x;
    const height = bottomRight.y - topLeft.y;
    const scale = Math.max(dimensions.width / width, dimensions.height / height);
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(width * scale);
    canvas.height = Math.round(height * scale);
    const context = get2dContext(canvas);
    context.scale(canvas.width / width, canvas.height / height);
    context.translate(-topLeft.x, -topLeft.y);
    drawColors(context, image.exif);
    const thumbnail = {
      id: image.id,
      originalName: image.originalName,
      imageRes: canvas.toDataURL(),
      originalDimensions: toPxSize(image.exif),
      cropRectangle,
      thumbnailDimensions: toPxSize(canvas),
    };
    return applyImageFilters(thumbnail, filters);
  }
}

function drawColors(
  context: CanvasRenderingContext2D,
  { width, height }: { readonly width: number; readonly height: number },
): void {
  const across = context.createLinearGradient(0, 0, width, 0);
  across.addColorStop(0, '#000000');
  across.addColorStop(1, '#ff0000');
  const down = context.createLinearGradient(0, 0, 0, height);
  down.addColorStop(0, '#000000');
  down.addColorStop(1, '#0000ff');
  for (const color of [across, down]) {
    context.fillStyle = color;
    context.fillRect(0, 0, width, height);
    context.globalCompositeOperation = 'lighter';
  }
}
