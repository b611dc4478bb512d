import { MimeType, ResourceType } from '@/core/resource-kinds';
import type { ClipartResource } from '@/model/project/resources';
import type { StoredClipart } from '@/model/project/stored-resources';

export const clipartResourceMapper = {
  toFrontend({ id, bundleId, customColors = [] }: StoredClipart): ClipartResource {
    return { id, type: ResourceType.CLIPART_RESOURCE, bundleId, customColors };
  },

  toBackend({ id, bundleId, customColors }: ClipartResource): StoredClipart {
    const mimeType = MimeType.PNG.identifier;
    return { id, type: 'clipartProjectResource', bundleId, mimeType, customColors };
  },
};
