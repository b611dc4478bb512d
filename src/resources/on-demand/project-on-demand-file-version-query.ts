import { inject, Injectable } from '@angular/core';
import { isPageBasedCapableModel, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageResource, ProjectModel, StoredFeatureData } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import { StaticResourceService } from '../static-resource-service';
import { OnDemandBundlesQuery, OnDemandBundleStatus } from './on-demand-bundles-query';

/** What may name design bundles in a project or a custom design. */
export interface BundleRelevantParts {
  readonly featureData: StoredFeatureData;
  readonly pageResources: readonly PageResource[];
  readonly resources: readonly StoredResource[];
}

type DesignLayout = Pick<BundleRelevantParts, 'pageResources' | 'resources'>;

export function bundleRelevantPartsOf(project: ProjectModel): BundleRelevantParts {
  return {
    featureData: isPageBasedProjectModel(project) ? project.featureData : {},
    pageResources: isPageBasedCapableModel(project) ? project.pageResources : [],
    resources: project.resources,
  };
}

export function bundleRelevantPartsOfCustomDesign({
  layout: { pageResources, resources },
}: {
  readonly layout: DesignLayout;
}): BundleRelevantParts {
  return { featureData: {}, pageResources, resources };
}

/** Each id once, in the order in which it is first named. */
export function referencedBundleIdsOf(parts: BundleRelevantParts): string[] {
  const ids = [
    ...parts.resources.map((resource) => ('bundleId' in resource ? resource.bundleId : undefined)),
    parts.featureData.projectTemplate?.projectTemplateBundleId,
    ...parts.pageResources.map(({ imageStyle: { borderStyle } }) =>
      borderStyle?.type === 'COMPLEX' ? borderStyle.bundleId : undefined,
    ),
  ];
  return [...new Set(ids.filter((id) => id !== undefined))];
}

/** Tells which versions of the downloaded design files a project depends on. */
@Injectable({ providedIn: 'root' })
export class ProjectOnDemandFileVersionQuery {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly staticResourceService = inject(StaticResourceService);

  getFileVersions(parts: BundleRelevantParts): Record<string, number> {
    return this.getFilesVersionsForBundles(referencedBundleIdsOf(parts));
  }

  /** Leaves out the bundles that the device lacks. */
  getDownloadedFileVersions(parts: BundleRelevantParts): Record<string, number> {
    const isDownloaded = (id: string) =>
      this.bundlesQuery.bundleStatusOf(id).value === OnDemandBundleStatus.Downloaded;
    return this.getFilesVersionsForBundles(referencedBundleIdsOf(parts).filter(isDownloaded));
  }

  getFilesVersionsForBundles(bundleIds: readonly string[]): Record<string, number> {
    const files = bundleIds.flatMap(
      (id) => this.bundlesQuery.requireBundleFileIdsOf(id).value ?? [],
    );
    // Design files are numbered; only the other resources have texts for versions.
    return Object.fromEntries(
      files.map(({ id }) => [id, Number(this.staticResourceService.getResourceVersion(id))]),
    );
  }
}
