import { inject, type Signal } from '@angular/core';
import { Group } from 'konva/lib/Group';
import { Shape } from 'konva/lib/Shape';
import { roundSize, scaleSize, type Size } from '@/core/geometry/geometry';
import { BorderType } from '@/core/image-placement';
import {
  type DesignedBorder,
  DesignedBorderService,
} from '@/photos/design-pictures/designed-border-service';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import type { PhotoData } from '../document/manual-mode-node';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { SceneNode } from '../scene/scene-node';

type Part = 'mask' | 'border';

/** Gives a frame the border of a design bundle: cuts the photo by its mask and draws it over that. */
export function designedBorder(
  sceneNode: Pick<SceneNode, 'group' | 'scene' | 'pixelSize' | 'requestDraw'>,
  framed: Group,
  shown: Signal<PhotoData>,
) {
  const { group, pixelSize } = sceneNode;
  const service = inject(DesignedBorderService);
  const bundles = inject(OnDemandBundlesQuery).allIncludingNotDownloadedMap;
  let loaded: DesignedBorder | undefined;

  const pictureOf = (part: Part, globalCompositeOperation?: GlobalCompositeOperation) =>
    new Shape({
      globalCompositeOperation,
      listening: false,
      selfRectFunc: () => ({ x: 0, y: 0, ...group.size() }),
      sceneFunc: ({ _context: context }) => {
        const size = group.size();
        if (loaded) drawOver(context, loaded[part], size, loaded.isTurnedIn(size));
      },
    });
  const pictures = new Group({ visible: false });
  pictures.add(pictureOf('mask', 'destination-in'), pictureOf('border'));
  framed.add(pictures);

  drawWhenLoaded(sceneNode, {
    request: () => {
      const { borderStyle } = shown();
      if (borderStyle.type !== BorderType.COMPLEX) return undefined;
      const bundle = bundles().get(borderStyle.borderBundleId);
      return bundle && { bundle, size: scaleSize(roundSize(pixelSize()), devicePixelRatio) };
    },
    load: ({ bundle, size }) => service.loadBorder(bundle.id, size),
    show: (border) => {
      loaded = border;
    },
    release: ({ mask, border }) => {
      mask.close();
      border.close();
    },
  });

  return {
    /** The photo is cut before it meets the page, which costs a picture of its own. */
    update(): void {
      const isDesigned = shown().borderStyle.type === BorderType.COMPLEX;
      framed.isolated(isDesigned);
      pictures.visible(isDesigned);
    },
  };
}

function drawOver(
  context: CanvasRenderingContext2D,
  picture: ImageBitmap,
  { width, height }: Size,
  isTurned: boolean,
): void {
  context.translate(width / 2, height / 2);
  if (isTurned) {
    context.rotate(Math.PI / 2);
    context.drawImage(picture, -height / 2, -width / 2, height, width);
  } else context.drawImage(picture, -width / 2, -height / 2, width, height);
}
