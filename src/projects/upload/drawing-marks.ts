import { inject, Injectable } from '@angular/core';
import { appLocale } from '@/core/tenant';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  isCalendariumProjectResource,
  isCalendariumV2ProjectResource,
  type StoredResource,
  type StoredResourceType,
} from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { StaticResourceService } from '@/resources/static-resource-service';

/** Each gets another number when it is drawn in another way. */
const DRAWINGS: Partial<Record<StoredResourceType, number>> = {
  simpleTextProjectResource: 2,
  richTextProjectResource: 2,
  calendariumProjectResource: 2,
  calendariumV2ProjectResource: 2,
};

/**
 * The shop asks for no picture whose record it knows. So the record has to tell all on which the
 * picture depends, also in projects that were saved before that changed.
 */
@Injectable({ providedIn: 'root' })
export class DrawingMarks {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly locale = inject(appLocale);

  async mark(project: ProjectModel): Promise<ProjectModel> {
    const product = await this.productDataRepository.getProduct(project.productKey);
    const resources = project.resources.map((resource) =>
      resource.type in DRAWINGS
        ? { ...resource, drawing: this.markOf(resource, product) }
        : resource,
    );
    return { ...project, resources };
  }

  private markOf(resource: StoredResource, { calendariums }: ProductData): string {
    const drawing = DRAWINGS[resource.type];
    if (isCalendariumV2ProjectResource(resource)) return [drawing, this.locale()].join(' ');
    if (!isCalendariumProjectResource(resource)) return String(drawing);
    const grid = calendariums.find(({ id }) => id === resource.calendariumModelId);
    const template = grid && this.staticResourceService.getResourceVersion(grid.svgTemplateId);
    return [drawing, this.locale(), template].join(' ');
  }
}
