import { ResourceType } from '@/core/resource-kinds';
import { assertDefined, unreachable } from '@/core/util/assertions';
import type { ProjectResource } from '@/model/project/resources';
import type { PageResource, ProjectModel } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { calendariumV1ResourceMapper } from '../resources/calendarium-mappers';
import { clipartResourceMapper } from '../resources/clipart-resource-mapper';
import { photoResourceMapper } from '../resources/photo-resource-mapper';
import {
  richTextResourceMapper,
  simpleTextResourceMapper,
} from '../resources/text-resource-mappers';

export const ProjectResourceToBackendMapper = {
  map(resource: ProjectResource): StoredResource {
    switch (resource.type) {
      case ResourceType.PHOTO_RESOURCE:
        return photoResourceMapper.toBackend(resource);
      case ResourceType.SIMPLE_TEXT_RESOURCE:
        return simpleTextResourceMapper.toBackend(resource);
      case ResourceType.CALENDARIUM_RESOURCE:
        return calendariumV1ResourceMapper.toBackend(resource);
      case ResourceType.CLIPART_RESOURCE:
        return clipartResourceMapper.toBackend(resource);
      case ResourceType.RICH_TEXT_RESOURCE:
        throw new Error('Rich Text not supported in automatic mode');
      case ResourceType.BACKGROUND_RESOURCE:
        throw new Error('Image backgrounds not supported in automatic mode');
      case ResourceType.CALENDARIUM_V2_RESOURCE:
        throw new Error('Image calendarium v2 not supported in automatic mode');
      default:
        return unreachable(resource);
    }
  },
};

export const PageResourceToFrontendMapper = {
  /** Texts need the place where they lie, calendar grids the project and its product. */
  map(
    stored: StoredResource,
    pageResource?: PageResource,
    project?: ProjectModel,
    product?: ProductData,
  ): ProjectResource {
    switch (stored.type) {
      case 'photoProjectResource':
        return photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(stored);
      case 'simpleTextProjectResource':
        assertDefined(
          pageResource,
          'ProjectPageResource is required for simple text resource mapping.',
        );
        return simpleTextResourceMapper.toFrontend(stored, pageResource);
      case 'calendariumProjectResource':
        assertDefined(project, 'Project is required for calendarium resource mapping.');
        assertDefined(product, 'Product is required for calendarium resource mapping.');
        if (product.type !== 'calendar') {
          throw new Error('Product must be CalendarProduct calendarium resource mapping.');
        }
        return calendariumV1ResourceMapper.toFrontend(stored, project, product);
      case 'richTextProjectResource':
        assertDefined(
          pageResource,
          'ProjectPageResource is required for rich text resource mapping.',
        );
        return richTextResourceMapper.toFrontend(stored, pageResource);
      case 'clipartProjectResource':
        return clipartResourceMapper.toFrontend(stored);
      case 'staticResource':
      case 'colorPageBackgroundProjectResource':
      case 'placeHolderProjectResource':
      case 'calendariumV2ProjectResource':
        throw new Error(
          `No backend to frontend resource mapper for resource with type ${stored.type}`,
        );
      case 'backgroundProjectResource':
        throw new Error('background images are not supported in automatic mode');
      default:
        return unreachable(stored);
    }
  },
};
