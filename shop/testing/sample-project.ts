import type { ProjectModel } from '../projects/project-model.ts';

interface SamplePhoto {
  readonly id: string;
  /** Device path; without one the photo exists only in the shop. */
  readonly url?: string;
  readonly size?: readonly [width: number, height: number];
  /** Frame in millimetres. */
  readonly frame?: readonly [width: number, height: number];
  readonly centerX?: number;
}

/** A card with the given photos on its first page. */
export function cardWith(
  photos: readonly SamplePhoto[],
  changes: Partial<ProjectModel> = {},
): ProjectModel {
  const resources = photos.map(({ id, url, size: [width, height] = [400, 300] }) => ({
    id,
    type: 'photoProjectResource',
    originalWidth: width,
    originalHeight: height,
    ...(url && { url }),
  }));
  const pageResources = photos.map(({ id, frame: [width, height] = [40, 30], centerX = 0 }) => ({
    id: `place of ${id}`,
    resourceId: id,
    framePlacement: { width, height, centerX, centerY: 0 },
  }));
  return {
    id: 'on-the-device',
    name: 'Sommer',
    type: 'page-based',
    productKey: 'CARD',
    designerMode: 'MANUAL',
    contentVersion: 1,
    resources,
    pageResources,
    pages: [{ resources: pageResources.map(({ id }) => id) }],
    ...changes,
  };
}
