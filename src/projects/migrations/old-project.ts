import type { CenterRect } from '@/core/geometry/geometry';
import type { StoredProjectType } from '@/model/project/project-kinds';

/** What all versions have in common; each step adds what it knows of its own. */
export interface OldResource {
  readonly id: string;
  readonly type: string;
}

export interface OldPageResource {
  readonly id: string;
  readonly resourceId: string;
  readonly framePlacement?: CenterRect;
  readonly layoutObjectIdentifier?: string;
}

export interface OldPage {
  readonly designRegionId: string;
  readonly resources: readonly string[];
}

export interface OldProject {
  readonly type: StoredProjectType;
  readonly productKey: string;
  readonly resources: readonly OldResource[];
}

export interface OldPagedProject extends OldProject {
  readonly pageResources: readonly OldPageResource[];
  readonly pages: readonly OldPage[];
}

/** Changes the resources of one type and leaves all others as they are. */
export function changeResources<Resource extends OldResource>(
  { resources }: Pick<OldProject, 'resources'>,
  type: string,
  change: (resource: Resource) => Resource,
): { readonly resources: readonly OldResource[] } {
  return {
    resources: resources.map((resource) =>
      resource.type === type ? change(resource as Resource) : resource,
    ),
  };
}
