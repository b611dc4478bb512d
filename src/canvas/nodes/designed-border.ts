import { computed, inject, type Signal } from '@angular/core';
import { Group } from 'konva/lib/Group';
import type { Size } from '@/core/geometry/geometry';
import { BorderType } from '@/model/image-placement';
import {
  type DesignedBorder,
  DesignedBorderService,
} from '@/photos/design-pictures/designed-border-service';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import type { PhotoData } from '../document/manual-mode-node';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { SceneNode } from '../scene/scene-node';
import { drawOver, frameShape, onScreen } from './frame-shape';

type Part = 'mask' | 'border';

/** Gives a frame the border of a design bundle: cuts the photo by its mask and draws it over that. */
export function designedBorder(
  sceneNode: Pick<SceneNode, 'group' | 'scene' | 'pixelSize' | 'requestDraw'>,
  framed: Group,
  shown: Signal<PhotoData>,
) {
  const { group, pixelSize } = sceneNode;
  const service = inject(DesignedBorderService);
  const bundleId = computed(() => {
    const { borderStyle } = shown();
    return borderStyle.type === BorderType.COMPLEX ? borderStyle.borderBundleId : undefined;
  });
  const bundle = inject(OnDemandBundlesQuery).bordersSignal.findBundle(
    computed(() => bundleId() ?? ''),
  );
  let loaded: DesignedBorder | undefined;

  const pictureOf = (part: Part, globalCompositeOperation?: GlobalCompositeOperation) => {
    const draw = (context: CanvasRenderingContext2D, size: Size) => {
      if (loaded) drawInOrientation(context, loaded[part], size, loaded.isTurnedIn(size));
    };
    return frameShape(group, draw, { globalCompositeOperation, listening: false });
  };
  const pictures = new Group({ visible: false });
  pictures.add(pictureOf('mask', 'destination-in'), pictureOf('border'));
  framed.add(pictures);

  drawWhenLoaded(sceneNode, {
    request: () => {
      const files = bundle()?.fileIds;
      return files && { metadataId: files.metadataId, size: onScreen(pixelSize()) };
    },
    load: ({ metadataId, size }) => service.loadBorder(metadataId, size),
    show: (border) => {
      loaded = border;
    },
    hide: () => {
      loaded = undefined;
    },
    release: ({ mask, border }) => {
      mask.close();
      border.close();
    },
  });

  return {
    /** The photo is cut before it meets the page, which costs a picture of its own. */
    update(): void {
      const isDesigned = bundleId() !== undefined;
      framed.isolated(isDesigned);
      pictures.visible(isDesigned);
    },
  };
}

function drawInOrientation(
  context: CanvasRenderingContext2D,
  picture: ImageBitmap,
  { width, height }: Size,
  isTurned: boolean,
): void {
  if (isTurned) context.rotate(Math.PI / 2);
  drawOver(context, picture, isTurned ? { width: height, height: width } : { width, height });
}
