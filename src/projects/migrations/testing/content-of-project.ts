import { ResourceType } from '@/core/resource-kinds';
import { Month } from '@/model/calendar-tables';
import type { ProjectResource } from '@/model/project/resources';
import type { PageResource, ProjectModel } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { PageResourceToFrontendMapper } from '../../mapping/automatic-mode/resource-mappers';

/** Says in words what a customer sees, page by page or print by print. */
export function contentOfProject(project: ProjectModel, product: ProductData): readonly string[] {
  const describe = (pageResource: PageResource | undefined): string => {
    const stored = project.resources.find(({ id }) => id === pageResource?.resourceId);
    if (!pageResource || !stored) return 'nothing';
    const map = () => PageResourceToFrontendMapper.map(stored, pageResource, project, product);
    return describeDecoration(stored) ?? describeResource(map());
  };
  if (project.type === 'photos') {
    return project.photos.map(({ resource, quantity, bounds }) => {
      const size = `${bounds.width} x ${bounds.height}`;
      return `${quantity} of ${describe(resource)}, ${size}`;
    });
  }
  return project.pages.map(({ resources }) => {
    const placed = resources.map((id) => project.pageResources.find((each) => each.id === id));
    return placed.map(describe).join(', ');
  });
}

/** Only the manual mode has these. */
function describeDecoration(stored: StoredResource): string | undefined {
  if (stored.type === 'colorPageBackgroundProjectResource') {
    return `${stored.color} ${stored.position}`;
  }
  return stored.type === 'backgroundProjectResource'
    ? `${stored.bundleId} ${stored.position}`
    : undefined;
}

function describeResource(resource: ProjectResource): string {
  switch (resource.type) {
    case ResourceType.PHOTO_RESOURCE:
      return resource.originalName;
    case ResourceType.SIMPLE_TEXT_RESOURCE:
      return `"${resource.text}" in ${resource.isRaisedPrint ? 'raised ' : ''}${resource.fontFamily}`;
    case ResourceType.RICH_TEXT_RESOURCE:
      return `"${resource.content.replace(/<[^>]*>/g, '')}"`;
    case ResourceType.CALENDARIUM_RESOURCE:
      return `${Month[resource.month]} in ${resource.calendariumData.svgTemplateId}`;
    default:
      return resource.type;
  }
}
