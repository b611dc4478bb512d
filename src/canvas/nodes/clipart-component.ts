import { computed, inject } from '@angular/core';
import { SvgRenderingService } from '@/photos/design-pictures/svg-rendering-service';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { ClipartNode } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import { fillWithPicture } from './filling-picture';
import { onScreen } from './frame-shape';

/** A drawing from a design bundle, in the colours of the customer. */
export const clipartComponent: NodeComponent<ClipartNode> = (sceneNode) => {
  const { node, pixelSize } = sceneNode;
  const staticResourceService = inject(StaticResourceService);
  const svgRenderingService = inject(SvgRenderingService);
  const bundle = inject(OnDemandBundlesQuery).clipartSignal.findBundle(
    computed(() => node().custom.bundleId),
  );
  fillWithPicture(sceneNode, {
    request: () => {
      const { customColors } = node().custom;
      const clipart = bundle()?.fileIds;
      return clipart && { ...clipart, customColors, size: onScreen(pixelSize()) };
    },
    load: async ({ clipartSvgId, customColors, size }) => {
      const address = await staticResourceService.getResourceUrl(clipartSvgId);
      return svgRenderingService.createSVGBitmap(address, size, customColors);
    },
  });
  return { draw: () => {} };
};
