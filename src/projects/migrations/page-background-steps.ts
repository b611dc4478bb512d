import { inject, Injectable } from '@angular/core';
import type { CenterRect } from '@/core/geometry/geometry';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { assertDefined } from '@/core/util/assertions';
import { isPagedProduct } from '@/model/project/product';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProjectModelMigrator, VersionedProjectModel } from '../contracts/project-migrator';
import { PredefinedLayoutService } from '../predefined-layouts/predefined-layout-service';
import { positionBackgrounds } from './background-positions';
import { migratedTo } from './migrator-to';
import type { OldPagedProject } from './old-project';
import { COLOR_BACKGROUND, rebuildColorBackgrounds } from './rebuilt-backgrounds';

/** A single background colour had no or any place: it takes the whole page. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV8 implements ProjectModelMigrator {
  private readonly productDataRepository = inject(ProductDataRepository);

  async applyMigration(project: VersionedProjectModel) {
    const old = project as unknown as OldPagedProject;
    if (old.type !== 'page-based') return migratedTo(8, project);
    const product = await this.productDataRepository.getProduct(old.productKey);
    return migratedTo(8, project, { pageResources: spreadSingleBackgrounds(old, product) });
  }
}

/** Background colours are those that the first layout of each page has, in the page's colours. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV10 implements ProjectModelMigrator {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly predefinedLayoutService = inject(PredefinedLayoutService);

  async applyMigration(project: VersionedProjectModel) {
    const old = project as unknown as OldPagedProject;
    if (old.type !== 'page-based') return migratedTo(10, project);
    const product = await this.productDataRepository.getProduct(old.productKey);
    if (!isPagedProduct(product)) return migratedTo(10, project);
    const layouts = await this.predefinedLayoutService.getDefaultPredefinedLayoutsFor(product);
    return migratedTo(10, project, rebuildColorBackgrounds(old, product, layouts));
  }
}

/** Each background says which page of a spread it belongs to. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV12Backgrounds implements ProjectModelMigrator {
  private readonly productDataRepository = inject(ProductDataRepository);

  async applyMigration(project: VersionedProjectModel) {
    const old = project as unknown as OldPagedProject;
    if (old.type === 'photos') return migratedTo(12, project);
    const product = await this.productDataRepository.getProduct(old.productKey);
    if (!isPagedProduct(product)) return migratedTo(12, project);
    return migratedTo(12, project, positionBackgrounds(old, product));
  }
}

function spreadSingleBackgrounds(
  { pages, pageResources, resources }: OldPagedProject,
  product: ProductData,
): OldPagedProject['pageResources'] {
  const colors = new Set(
    resources.filter(({ type }) => type === COLOR_BACKGROUND).map(({ id }) => id),
  );
  const placements = new Map<string, CenterRect>();
  for (const page of pages) {
    const [background, ...others] = page.resources.filter((id) => colors.has(id));
    const pageResource = pageResources.find(({ resourceId }) => resourceId === background);
    if (!pageResource || others.length > 0) continue;
    const { region } = fullRegionOfDesignRegion(product, page.designRegionId);
    placements.set(pageResource.id, xywhRectToCenterRect(region));
  }
  return pageResources.map((pageResource) => {
    const framePlacement = placements.get(pageResource.id);
    return framePlacement ? { ...pageResource, framePlacement } : pageResource;
  });
}

function fullRegionOfDesignRegion(product: ProductData, id: string) {
  if (!isPagedProduct(product)) throw new Error('Product is no generic-book product');
  const layout = product.contentLayouts.find((candidate) => candidate.id === id);
  assertDefined(layout, 'Could not find pageContentLayout');
  const region = layout.designRegions.find((candidate) => candidate.id === id);
  const distinctions = region?.regionDistinctions;
  assertDefined(distinctions, 'Could not find design region or regiondestinctions');
  const full =
    distinctions.length === 1
      ? distinctions[0]
      : distinctions.find(({ type }) => type === 'FullRegion');
  assertDefined(full, 'Could not get region for type FullRegion');
  return full;
}
