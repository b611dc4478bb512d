import type { ClipartResource } from '@/core/project-model/resources';
import type { StoredClipart } from '@/core/project-model/stored-resources';
import { MimeType, ResourceType } from '@/core/resource-kinds';

export const clipartResourceMapper = {
  toFrontend({ id, bundleId, customColors = [] }: StoredClipart): ClipartResource {
    return { id, type: ResourceType.CLIPART_RESOURCE, bundleId, customColors };
  },

  toBackend({ id, bundleId, customColors }: ClipartResource): StoredClipart {
    const mimeType = MimeType.PNG.identifier;
    return { id, type: 'clipartProjectResource', bundleId, mimeType, customColors };
  },
};
