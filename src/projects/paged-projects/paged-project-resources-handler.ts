import { Injectable } from '@angular/core';
import { uniqueBy } from '@/core/util/arrays';
import { isBookOrCalendarModel } from '@/model/project/project-guards';
import type { ProjectResource } from '@/model/project/resources';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ResourceToUploadHandler } from '../contracts/resource-to-upload-handler';
import { libraryOfPagedProject } from '../mapping/automatic-mode/stored-library';

/** What is printed of a book or a calendar. */
@Injectable({ providedIn: 'root' })
export class PagedProjectResourcesHandler implements ResourceToUploadHandler {
  async getAllResources(
    project: ProjectModel,
    product: ProductData,
  ): Promise<readonly ProjectResource[]> {
    if (!isBookOrCalendarModel(project)) return [];
    const library = libraryOfPagedProject(project, product);
    return uniqueBy(
      library.map(({ resource }) => resource),
      ({ id }) => id,
    );
  }

  async removeDeselectedResources(project: ProjectModel): Promise<ProjectModel> {
    if (!isBookOrCalendarModel(project)) return project;
    const { sections, pages } = project;
    const leftOut = new Set(sections.flatMap(({ selected, images }) => (selected ? [] : images)));
    const placed = new Set(pages.flatMap(({ resources }) => resources));
    const pageResources = project.pageResources.filter(
      ({ id, isSelected }) => isSelected && placed.has(id) && !leftOut.has(id),
    );
    const keptIds = new Set(pageResources.map(({ id }) => id));
    const keptResourceIds = new Set(pageResources.map(({ resourceId }) => resourceId));
    const isKept = (id: string) => keptIds.has(id);
    return {
      ...project,
      pageResources,
      resources: project.resources.filter(({ id }) => keptResourceIds.has(id)),
      sections: sections.map((section) => ({ ...section, images: section.images.filter(isKept) })),
      pages: pages.map((page) => ({ ...page, resources: page.resources.filter(isKept) })),
    };
  }
}
