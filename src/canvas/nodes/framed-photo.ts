import { computed, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import type { Shape } from 'konva/lib/Shape';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import { matrixScaleX } from '@/core/geometry/matrix';
import { Degree, type PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { ImagePlacement, noBorder, placementForPhoto } from '@/model/image-placement';
import type { PhotoResource } from '@/model/project/photo';
import type { Crop } from '@/photos/crop/crop-geometry';
import {
  type DrawablePicture,
  drawFramedPicture,
  type FramedPicture,
  openingOf,
  toDrawablePicture,
  toLoadableSize,
} from '@/photos/crop/framed-picture';
import type { ThumbnailRequest } from '@/photos/images/image-provider';
import { ImageService } from '@/photos/images/image-service';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import type { PhotoData, PhotoNode } from '../document/manual-mode-node';
import { cropInFrame } from '../document/photo-fit';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { SceneNode } from '../scene/scene-node';
import { themeColor } from '../scene/theme-color';
import { borderOfEmptyFrame } from './empty-frame';
import { frameShape } from './frame-shape';
import type { PageContents } from './page-contents';

const logger = createNamedLogger('FramedPhoto');

export interface PhotoOptions {
  readonly contents?: PageContents | undefined;
  /** Whether photos are wanted quickly rather than in their best quality. */
  readonly optimizeSpeed?: boolean | undefined;
}

interface PhotoRequest extends ThumbnailRequest {
  readonly image: PhotoResource;
}

interface LoadedPhoto extends DrawablePicture {
  readonly photo: PhotoResource;
}

/**
 * Draws a photo cut, turned and mirrored as its node says, inside its plain border. Only what is
 * seen of it is loaded, and all of it while the customer changes the frame.
 */
export class FramedPhoto {
  readonly shape: Shape;

  private readonly imageService = inject(ImageService);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  private readonly photo = computed(() => {
    const { resourceId } = this.sceneNode.node().custom.projectPageResource;
    return resourceId === undefined ? undefined : this.options.contents?.photo(resourceId);
  });
  /** Until the document has the change, or the view another zoom. */
  private readonly isChanging = linkedSignal({
    source: () => [this.sceneNode.node(), this.sceneNode.pixelSize()],
    computation: () => false,
  });
  private loaded: LoadedPhoto | undefined;

  constructor(
    private readonly sceneNode: SceneNode<PhotoNode>,
    private readonly shown: Signal<PhotoData>,
    private readonly options: PhotoOptions,
  ) {
    this.shape = frameShape(sceneNode.group, (context, frame) =>
      untracked(() => this.draw(context, frame)),
    );
    drawWhenLoaded(sceneNode, {
      request: () => this.request(),
      load: (request, abortSignal) => this.load(request, abortSignal),
      show: (loaded) => {
        this.loaded = loaded;
      },
      hide: () => {
        this.loaded = undefined;
      },
      failed: (error) => this.fail(error),
      release: ({ bitmap }) => bitmap.close(),
    });
  }

  expectChanges(): void {
    this.isChanging.set(true);
  }

  private request(): PhotoRequest | undefined {
    const photo = this.photo();
    const { common, custom } = this.sceneNode.node();
    const opening = openingOf(common.position, custom.borderStyle);
    if (!photo || opening.width === 0 || opening.height === 0) return undefined;
    const onScreen = scaleSize(opening, this.sceneNode.pixelSize().width / common.position.width);
    const crop = cropInFrame(custom, photo, common.position);
    const { imageStyle } = custom.projectPageResource;
    return {
      image: photo,
      ...(this.isChanging() ? wholePhoto(photo, crop, onScreen) : cutPhoto(crop, onScreen)),
      // The opacity of the node stands for it, and is applied when the photo is drawn.
      filters: imageStyle.filters.filter(({ type }) => type !== 'Opacity'),
      optimizeSpeed: this.options.optimizeSpeed,
    };
  }

  private async load(request: PhotoRequest, abortSignal: AbortSignal): Promise<LoadedPhoto> {
    const load = this.imageService.loadThumbnail(request);
    abortSignal.addEventListener('abort', () => load.cancel());
    const picture = await toDrawablePicture(await load, request.dimensions);
    return { ...picture, photo: request.image };
  }

  private fail(error: unknown): void {
    this.loaded = undefined;
    const photo = this.photo();
    logger.warn('unable to load image', photo?.id, error);
    if (photo) this.runtimeImageErrorPersistor.addLoadError(photo.id, error);
  }

  private draw(context: CanvasRenderingContext2D, frame: Size): void {
    const custom = this.shown();
    if (custom.projectPageResource.resourceId === undefined) {
      const border = borderOfEmptyFrame(custom.borderStyle);
      drawFramedPicture(context, { frame, border, missing: themeColor('--color-surface') });
      return;
    }
    const { borderStyle: border, opacity } = custom;
    const picture = this.pictureFor(custom, frame);
    const missing = picture ? undefined : themeColor('--color-sand');
    drawFramedPicture(context, { frame, border, picture, missing, opacity });
  }

  /** None while another photo is still shown that the frame had before. */
  private pictureFor(custom: PhotoData, frame: Size): FramedPicture['picture'] {
    const { loaded } = this;
    if (!loaded || loaded.photo.id !== custom.projectPageResource.resourceId) return undefined;
    const { position } = this.sceneNode.node().common;
    return { ...loaded, crop: cropInFrame(custom, loaded.photo, position, frame) };
  }
}

type PartOfPhoto = Pick<ThumbnailRequest, 'imagePlacement' | 'dimensions'>;

function cutPhoto(crop: Crop, onScreen: Size<PX>): PartOfPhoto {
  const imagePlacement = new ImagePlacement({
    ...crop,
    frameRotation: Degree(0),
    border: noBorder,
  });
  return { imagePlacement, dimensions: toLoadableSize(onScreen) };
}

/** As sharp as the part that is seen now. */
function wholePhoto({ exif }: PhotoResource, crop: Crop, onScreen: Size<PX>): PartOfPhoto {
  const { imageTransformation, frameAspectRatio } = crop;
  const zoom = Math.abs(matrixScaleX(imageTransformation));
  const frameInPhoto = frameAspectRatio.objectFitContain(exif);
  return {
    imagePlacement: placementForPhoto({ exif }),
    dimensions: toLoadableSize(scaleSize(exif, (zoom * onScreen.width) / frameInPhoto.width)),
  };
}
