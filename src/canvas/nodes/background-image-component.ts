import { computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import { noBorder } from '@/model/image-placement';
import type { Crop } from '@/photos/crop/crop-geometry';
import {
  type DrawablePicture,
  drawFramedPicture,
  toLoadableSize,
} from '@/photos/crop/framed-picture';
import { BackgroundResourceImageService } from '@/photos/design-pictures/background-resource-image-service';
import { wholeImage } from '@/photos/images/generated-image';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import type { BackgroundImageData, BackgroundImageNode } from '../document/manual-mode-node';
import { backgroundResourceOf } from '../document/movable-picture';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { NodeComponent } from '../scene/scene-node';
import { frameShape } from './frame-shape';
import { shimmerWhile } from './loading-shimmer';

/** A picture from a design bundle behind all that lies on a page. */
export const backgroundImageComponent: NodeComponent<BackgroundImageNode> = (sceneNode) => {
  const { group, node, pixelSize } = sceneNode;
  const service = inject(BackgroundResourceImageService);
  const bundle = inject(OnDemandBundlesQuery).backgroundSignal.findBundle(
    computed(() => node().custom.bundleId),
  );
  /** With what the customer is about to change. */
  const shown = linkedSignal(() => node().custom);
  const picture = signal<DrawablePicture | undefined>(undefined);

  const draw = (context: CanvasRenderingContext2D, frame: Size) => {
    const loaded = picture();
    if (!loaded) return;
    const crop = cropOf(shown(), loaded.data.originalDimensions, frame);
    const { opacity } = shown();
    drawFramedPicture(context, { frame, border: noBorder, picture: { ...loaded, crop }, opacity });
  };
  group.add(frameShape(group, (context, frame) => untracked(() => draw(context, frame))));

  const isLoading = drawWhenLoaded(sceneNode, {
    request: () => {
      const { scaleX, scaleY } = node().custom.transformation;
      const zoom = Math.max(Math.abs(scaleX), Math.abs(scaleY));
      const design = bundle();
      const size = toLoadableSize(scaleSize(pixelSize(), zoom), devicePixelRatio);
      return design && { bundleId: design.bundleId, size };
    },
    load: async ({ bundleId, size }) => {
      const originalDimensions = await service.getOriginalSize(bundleId);
      const bitmap = await service.getBackgroundBitmap(size, bundleId);
      return {
        bitmap,
        data: { originalDimensions, cropRectangle: wholeImage(originalDimensions) },
      };
    },
    show: (loaded: DrawablePicture) => picture.set(loaded),
    release: ({ bitmap }) => bitmap.close(),
  });
  // A picture that only becomes sharper stays as it is until then.
  const isAwaited = computed(() => isLoading() && !picture());
  shimmerWhile(isAwaited, sceneNode);
  return {
    draw: () => {},
    renderPreview: (custom) => shown.set(custom ?? node().custom),
  };
};

function cropOf(custom: BackgroundImageData, originalSize: Size, frame: Size): Crop {
  const stored = { imageTransform: custom.transformation };
  const resource = backgroundResourceOf(custom, originalSize);
  return {
    imageTransformation: imageTransformMapper.toFrontend(stored, resource),
    frameAspectRatio: new AspectRatio(frame),
  };
}
