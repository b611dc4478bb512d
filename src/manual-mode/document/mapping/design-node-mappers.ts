import type {
  BackgroundColorNode,
  BackgroundImageNode,
  ClipartNode,
  ManualModeNode,
} from '@/canvas/document/manual-mode-node';
import { MimeType } from '@/core/resource-kinds';
import type {
  StoredBackgroundColor,
  StoredBackgroundImage,
  StoredClipart,
} from '@/model/project/stored-resources';
import {
  BELOW_ALL,
  fromBackendPlacement,
  opacityFilters,
  opacityOf,
  type PlacedPageResource,
  plainPageResource,
  type StoredNode,
  UNCHANGEABLE,
} from './placement-mapping';
import { withUnknownFields } from './unknown-fields';

export const clipartNodeMapper = {
  toManualMode(
    pageResource: PlacedPageResource,
    resource: StoredClipart,
    zIndex: number,
  ): ClipartNode {
    const { bundleId, customColors = [] } = resource;
    const node: ClipartNode = {
      id: pageResource.id,
      common: { ...fromBackendPlacement(pageResource), zIndex, selectable: true },
      custom: { type: 'clipart-resource', bundleId, customColors },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackend(node: ClipartNode): StoredNode {
    const { bundleId, customColors } = node.custom;
    const resource: StoredClipart = {
      ...node.unknownFields?.resource,
      id: node.id,
      type: 'clipartProjectResource',
      mimeType: MimeType.PNG.identifier,
      bundleId,
      customColors,
    };
    return { resource, pageResource: plainPageResource(node) };
  },
};

export const backgroundColorNodeMapper = {
  toManualMode(
    pageResource: PlacedPageResource,
    resource: StoredBackgroundColor,
  ): BackgroundColorNode {
    const { color, position } = resource;
    const common = fromBackendPlacement(pageResource);
    const isWhite = color.toLowerCase() === '#ffffff';
    const node: BackgroundColorNode = {
      id: pageResource.id,
      common: { ...common, zIndex: BELOW_ALL, selectable: !isWhite },
      custom: {
        type: 'background-color-resource',
        color: color.toLowerCase(),
        position,
        opacity: opacityOf(pageResource),
      },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackend(node: BackgroundColorNode): StoredNode {
    const { color, position } = node.custom;
    const resource: StoredBackgroundColor = {
      ...node.unknownFields?.resource,
      id: node.id,
      type: 'colorPageBackgroundProjectResource',
      mimeType: '',
      color,
      position,
    };
    return { resource, pageResource: backgroundPageResource(node) };
  },
};

export const backgroundImageNodeMapper = {
  toManualMode(
    pageResource: PlacedPageResource,
    resource: StoredBackgroundImage,
  ): BackgroundImageNode {
    const { bundleId, position } = resource;
    const node: BackgroundImageNode = {
      id: pageResource.id,
      common: {
        ...fromBackendPlacement(pageResource),
        modificationFlags: UNCHANGEABLE,
        zIndex: BELOW_ALL,
        selectable: true,
      },
      custom: {
        type: 'background-image-resource',
        bundleId,
        transformation: pageResource.imageTransform,
        position,
        opacity: opacityOf(pageResource),
      },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackend(node: BackgroundImageNode): StoredNode {
    const { bundleId, position, transformation } = node.custom;
    const resource: StoredBackgroundImage = {
      ...node.unknownFields?.resource,
      id: node.id,
      type: 'backgroundProjectResource',
      mimeType: MimeType.PNG.identifier,
      bundleId,
      position,
    };
    const pageResource = { ...backgroundPageResource(node), imageTransform: transformation };
    return { resource, pageResource };
  },
};

function backgroundPageResource(
  node: ManualModeNode<BackgroundColorNode['custom'] | BackgroundImageNode['custom']>,
): PlacedPageResource {
  const pageResource = plainPageResource(node);
  const filters = opacityFilters(node.custom.opacity);
  return { ...pageResource, imageStyle: { ...pageResource.imageStyle, filters } };
}
