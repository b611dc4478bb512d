import { inject } from '@angular/core';
import { Image } from 'konva/lib/shapes/Image';
import { loadImageElement } from '@/core/dom/images';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { StaticResourceNode } from '../document/manual-mode-node';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { NodeComponent } from '../scene/scene-node';

/** A picture that belongs to the page itself. */
export const staticResourceComponent: NodeComponent<StaticResourceNode> = (sceneNode) => {
  const { group, node } = sceneNode;
  const staticResourceService = inject(StaticResourceService);
  const image = new Image({ image: undefined, listening: false });
  group.add(image);
  drawWhenLoaded(sceneNode, {
    request: () => node().custom.staticPageElement.resource,
    load: async (id) => loadImageElement(await staticResourceService.getResourceUrl(id)),
    show: (picture) => image.image(picture),
  });
  return { draw: () => image.size(group.size()) };
};
