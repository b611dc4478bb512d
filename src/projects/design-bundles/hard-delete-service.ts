import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import type { CenterRect } from '@/core/geometry/geometry';
import { MimeType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import { countWhere } from '@/core/util/collections';
import { type CalendarColors, calendarSettingValueSchema } from '@/model/calendar-tables';
import { calendariumCacheKey } from '@/model/content-keys';
import { isCalendarProduct } from '@/model/project/product';
import type { PageResource, StoredPage } from '@/model/project/stored-project';
import {
  isCalendariumV2ProjectResource,
  type StoredCalendarium,
  type StoredCalendariumV2,
  type StoredResource,
  type StoredResourceType,
} from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  CALENDARIUM_DEFAULT_COLORS,
  settingSlotsToCalendariumColors,
} from '@/rendering/calendar-grids/calendar-settings';
import {
  OnDemandBundlesQuery,
  OnDemandBundleStatus,
} from '@/resources/on-demand/on-demand-bundles-query';
import {
  type BundleRelevantParts,
  referencedBundleIdsOf,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { StaticResourceService } from '@/resources/static-resource-service';

export interface DesignContent {
  readonly resources: readonly StoredResource[];
  readonly pageResources: readonly PageResource[];
  readonly pages: readonly StoredPage[];
}

/** How often withdrawn designs were placed. */
export interface DeletedDesigns {
  readonly backgrounds: number;
  readonly cliparts: number;
  readonly borders: number;
  readonly calendariums: number;
}

export interface HardDeleteResult {
  readonly remaining: DesignContent;
  readonly deleted: DeletedDesigns;
  /** Those that have lost something, counted from 0. */
  readonly affectedPageIndices: readonly number[];
}

interface Replacement extends Pick<PageResource, 'frameRotation'> {
  readonly grid: StoredCalendarium;
  readonly framePlacement: CenterRect;
}

type IsWithdrawn = (bundleId: string | undefined) => boolean;

/** Takes designs out that the shop has withdrawn for good. */
@Injectable({ providedIn: 'root' })
export class HardDeleteService {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);

  /** Those that the device no longer knows; all others must have been downloaded. */
  getBundleIdsToHardDeleteOffline(parts: BundleRelevantParts): readonly string[] {
    return referencedBundleIdsOf(parts).filter((id) => {
      const status = this.bundlesQuery.bundleStatusOf(id).value;
      if (status !== OnDemandBundleStatus.NotDownloaded) {
        return status === OnDemandBundleStatus.DoesNotExist;
      }
      throw new Error(
        'started hard delete before all required bundles are downloaded, should not be getting here',
      );
    });
  }

  hardDeleteBundles(
    bundleIds: readonly string[],
    product: ProductData,
    content: DesignContent,
  ): HardDeleteResult {
    const isWithdrawn: IsWithdrawn = (id) => id !== undefined && bundleIds.includes(id);
    const withdrawn = content.resources.filter(
      (resource) => 'bundleId' in resource && isWithdrawn(resource.bundleId),
    );
    const grids = withdrawn.filter(isCalendariumV2ProjectResource);
    const replacements = new Map(
      grids.map((grid) => [grid.id, this.replaceGrid(grid, product, bundleIds)]),
    );
    const remaining = withoutBorders(
      withoutMissingResources(withReplacedGrids(content, withdrawn, replacements)),
      isWithdrawn,
    );
    return {
      remaining,
      deleted: countDeleted(content, withdrawn, isWithdrawn),
      affectedPageIndices: content.pages.flatMap(({ resources }, index) =>
        remaining.pages[index]?.resources.length === resources.length ? [] : index,
      ),
    };
  }

  /** Every calendar has a grid of its own, which needs no bundle. */
  private replaceGrid(
    { year, month, userSpecificSettings }: StoredCalendariumV2,
    product: ProductData,
    bundleIds: readonly string[],
  ): Replacement {
    const model = isCalendarProduct(product) ? product.calendariums[0] : undefined;
    assertDefined(
      model,
      `HardDeleteService: Encountered a CalendarProduct ${product.key} without any legacy calendarium to replace the hard-deleted calendariumV2 ${bundleIds.join(',')}`,
    );
    const { id: calendariumModelId, svgTemplateId, specialDaysMaxCharsPerLine } = model;
    const colors = colorsOf(userSpecificSettings);
    const id = calendariumCacheKey({
      grid: model,
      year,
      month,
      colors,
      holidays: [],
      personalDays: [],
      appVersion: '-1',
      gridResourceVersion: this.staticResourceService.getResourceVersion(svgTemplateId),
    });
    const { rotation: frameRotation, ...framePlacement } = model.svgPosition;
    return {
      framePlacement,
      frameRotation,
      grid: {
        id,
        type: 'calendariumProjectResource',
        mimeType: MimeType.PNG.identifier,
        year,
        month,
        calendariumModelId,
        specialDaysMaxCharsPerLine,
        calendariumSettings: colors,
      },
    };
  }
}

/** The month looks like those beside it. */
function colorsOf(settings: StoredCalendariumV2['userSpecificSettings']): CalendarColors {
  const valid = settings.filter((setting) => v.is(calendarSettingValueSchema, setting));
  return { ...CALENDARIUM_DEFAULT_COLORS, ...settingSlotsToCalendariumColors(valid) };
}

function withReplacedGrids(
  { resources, pageResources, pages }: DesignContent,
  withdrawn: readonly StoredResource[],
  replacements: ReadonlyMap<string, Replacement>,
): DesignContent {
  return {
    resources: resources.flatMap((resource) =>
      withdrawn.includes(resource) ? (replacements.get(resource.id)?.grid ?? []) : resource,
    ),
    pageResources: pageResources.map((pageResource) => {
      const replacement = replacements.get(pageResource.resourceId);
      if (!replacement) return pageResource;
      const { grid, ...place } = replacement;
      return { ...pageResource, ...place, resourceId: grid.id };
    }),
    pages,
  };
}

function withoutMissingResources({
  resources,
  pageResources,
  pages,
}: DesignContent): DesignContent {
  const ids = new Set(resources.map(({ id }) => id));
  const remaining = pageResources.filter(({ resourceId }) => ids.has(resourceId));
  const remainingIds = new Set(remaining.map(({ id }) => id));
  return {
    resources,
    pageResources: remaining,
    pages: pages.map((page) => ({
      ...page,
      resources: page.resources.filter((id) => remainingIds.has(id)),
    })),
  };
}

function withoutBorders(content: DesignContent, isWithdrawn: IsWithdrawn): DesignContent {
  const pageResources = content.pageResources.map((pageResource) =>
    hasWithdrawnBorder(pageResource, isWithdrawn)
      ? { ...pageResource, imageStyle: { ...pageResource.imageStyle, borderStyle: undefined } }
      : pageResource,
  );
  return { ...content, pageResources };
}

function hasWithdrawnBorder({ imageStyle }: PageResource, isWithdrawn: IsWithdrawn): boolean {
  const { borderStyle } = imageStyle;
  return borderStyle?.type === 'COMPLEX' && isWithdrawn(borderStyle.bundleId);
}

function countDeleted(
  { pageResources }: DesignContent,
  withdrawn: readonly StoredResource[],
  isWithdrawn: IsWithdrawn,
): DeletedDesigns {
  const types = new Map(withdrawn.map(({ id, type }) => [id, type]));
  const countType = (type: StoredResourceType) =>
    countWhere(pageResources, ({ resourceId }) => types.get(resourceId) === type);
  return {
    backgrounds: countType('backgroundProjectResource'),
    cliparts: countType('clipartProjectResource'),
    calendariums: countType('calendariumV2ProjectResource'),
    borders: countWhere(pageResources, (each) => hasWithdrawnBorder(each, isWithdrawn)),
  };
}
