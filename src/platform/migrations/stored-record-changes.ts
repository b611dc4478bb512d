import { isPlainObject, omit } from 'es-toolkit';
import type { StoredRecord } from './stored-records';

export function withProductInfo(preview: StoredRecord): StoredRecord {
  if ('productInfo' in preview) return preview;
  const { productKey, previewImage } = preview;
  return {
    ...preview,
    productInfo: { productKey },
    ...(isPlainObject(previewImage) && { previewImage: withoutStructure(previewImage) }),
  };
}

export function withDesignerMode(preview: StoredRecord): StoredRecord {
  return 'designerMode' in preview ? preview : { ...preview, designerMode: 'AUTOMATIC' };
}

/** One zoom and two mirrors become a scale for each axis. */
export function withScaledImages(project: StoredRecord): StoredRecord {
  const { pageResources } = project;
  if (!Array.isArray(pageResources)) return project;
  return { ...project, pageResources: pageResources.map(withScale) };
}

/**
 * A device whose data counts as old may hold newer projects: they come from a backup, or have
 * outlived the database that knew the version.
 */
export function withProjectType(project: StoredRecord): StoredRecord {
  const { modelVersion } = project;
  const isNewer = typeof modelVersion === 'number' && modelVersion >= 3;
  return isNewer ? project : { ...project, type: 'book', modelVersion: 3 };
}

export const withContentVersion = (project: StoredRecord): StoredRecord => ({
  contentVersion: 0,
  ...project,
});

function withoutStructure({ resource }: StoredRecord): unknown {
  return isPlainObject(resource) ? omit(resource, ['structureData']) : resource;
}

function withScale(pageResource: StoredRecord): StoredRecord {
  const { imageTransform } = pageResource;
  if (!isPlainObject(imageTransform)) return pageResource;
  const { zoom, mirrorX, mirrorY, rotation, offsetX, offsetY }: StoredRecord = imageTransform;
  if (typeof zoom !== 'number') return pageResource;
  return {
    ...pageResource,
    imageTransform: {
      mirrorY: false,
      mirrorX: false,
      rotation,
      offsetX,
      offsetY,
      scaleX: mirrorX === true ? -zoom : zoom,
      scaleY: mirrorY === true ? -zoom : zoom,
    },
  };
}
