import { Injectable } from '@angular/core';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { unreachable } from '@/core/util/assertions';
import { isDefined } from '@/core/values';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { ProjectResource } from '@/model/project/resources';
import type { PageResource, ProjectModel } from '@/model/project/stored-project';
import { isRichTextProjectResource, type StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { pairWithPageResources } from '@/products/catalogue/project-resources';
import type { ResourceToUploadHandler } from '../contracts/resource-to-upload-handler';
import {
  calendariumV1ResourceMapper,
  calendariumV2ToFrontendMapper,
} from '../mapping/resources/calendarium-mappers';
import { photoResourceMapper } from '../mapping/resources/photo-resource-mapper';
import {
  richTextResourceMapper,
  simpleTextResourceMapper,
} from '../mapping/resources/text-resource-mappers';

/** What of a freely designed project the shop cannot draw itself. */
@Injectable({ providedIn: 'root' })
export class ManualModeResourceToUploadHandler implements ResourceToUploadHandler {
  async getAllResources(
    project: ProjectModel,
    product: ProductData,
  ): Promise<readonly ProjectResource[]> {
    if (!isPageBasedProjectModel(project)) return [];
    return pairWithPageResources(project.resources, project.pageResources)
      .map(({ projectResource, projectPageResource }) =>
        toUploaded(projectResource, projectPageResource, project, product),
      )
      .filter(isDefined);
  }

  async removeDeselectedResources(project: ProjectModel): Promise<ProjectModel> {
    if (!isPageBasedProjectModel(project)) return project;
    const placedIds = new Set(project.pages.flatMap(({ resources }) => resources));
    const emptyTextIds = new Set(project.resources.filter(isEmptyText).map(({ id }) => id));
    const pageResources = project.pageResources.filter(
      ({ id, resourceId, isSelected }) =>
        isSelected && placedIds.has(id) && !emptyTextIds.has(resourceId),
    );
    const keptIds = new Set(pageResources.map(({ id }) => id));
    const usedIds = new Set(pageResources.map(({ resourceId }) => resourceId));
    return {
      ...project,
      pageResources,
      resources: project.resources.filter(({ id }) => usedIds.has(id)),
      pages: project.pages.map((page) => ({
        ...page,
        resources: page.resources.filter((id) => keptIds.has(id)),
      })),
    };
  }
}

/** A designer keeps them for what may still be written there. */
function isEmptyText(resource: StoredResource): boolean {
  return isRichTextProjectResource(resource) && isRichTextEmpty(resource.content);
}

/** Texts that lie on no page have no size to be drawn in. */
function toUploaded(
  stored: StoredResource,
  place: PageResource | undefined,
  project: ProjectModel,
  product: ProductData,
): ProjectResource | undefined {
  switch (stored.type) {
    case 'photoProjectResource':
      return photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(stored);
    case 'simpleTextProjectResource':
      return place && simpleTextResourceMapper.toFrontend(stored, place);
    case 'richTextProjectResource':
      return place && richTextResourceMapper.toFrontend(stored, place);
    case 'calendariumProjectResource':
      return product.type === 'calendar'
        ? calendariumV1ResourceMapper.toFrontend(stored, project, product)
        : undefined;
    case 'calendariumV2ProjectResource':
      return calendariumV2ToFrontendMapper.toFrontend(stored, project, product);
    case 'clipartProjectResource':
    case 'backgroundProjectResource':
    case 'colorPageBackgroundProjectResource':
    case 'placeHolderProjectResource':
    case 'staticResource':
      return undefined;
    default:
      return unreachable(stored);
  }
}
