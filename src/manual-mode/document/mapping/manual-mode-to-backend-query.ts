import { inject, Injectable } from '@angular/core';
import type {
  CalendariumNode,
  CalendariumV2Node,
  ManualModeNode,
  RichTextNode,
} from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { VersionApi } from '@/core/platform-services/version-api';
import { uniqueBy, uniqueByToMap } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import type { Day } from '@/core/util/dates';
import { isDefined } from '@/core/values';
import {
  holidayFromBackend,
  type MarkedDays,
  partsOfDay,
  personalDayFromBackend,
} from '@/model/calendar-tables';
import { calendariumCacheKey, calendariumV2CacheKey } from '@/model/content-keys';
import type { ProjectWarning } from '@/model/project-warnings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { Complete, PageBasedProjectModel } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { requireRenderResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { warningMapper } from '@/projects/mapping/resources/warning-mapper';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ProjectOnDemandFileVersionQuery } from '@/resources/on-demand/project-on-demand-file-version-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { ManualModeMetadata } from '../metadata';
import type { ManualModeDocument } from '../state';
import { monthsOfDocument } from './calendarium-dates';
import { calendariumResourceMapper, calendariumV2NodeMapper } from './calendarium-node-mappers';
import {
  backgroundColorNodeMapper,
  backgroundImageNodeMapper,
  clipartNodeMapper,
} from './design-node-mappers';
import { featureDataToBackend } from './metadata-mapping';
import { pageNodeMapper } from './page-node-mappers';
import { photoNodeMapper } from './photo-node-mappers';
import type { StoredNode } from './placement-mapping';
import { richTextNodeMapper, spineTextNodeMapper } from './text-node-mappers';

/** All that the stored form of a node depends on beside the node. */
export interface NodeSurroundings {
  readonly metadata: ManualModeMetadata;
  readonly product: ProductData;
  /** Those of the gallery, by id. */
  readonly photos: ReadonlyMap<string, StoredPhoto>;
  /** By the ids of the grids that show them; absent while the project begins in no month. */
  readonly calendariumDatesByNodeId?: ReadonlyMap<string, Day> | undefined;
}

/** Gives a project that is designed by hand its stored form. */
@Injectable({ providedIn: 'root' })
export class ManualModeToBackendQuery {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly onDemandBundlesQuery = inject(OnDemandBundlesQuery);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly textOverflow = inject(TextOverflow);
  private readonly versionApi = inject(VersionApi);

  /** Photos of the gallery are stored even if they lie on no page. */
  async manualModeToBackend(
    document: ManualModeDocument,
    gallery: readonly StoredPhoto[],
    warnings: readonly ProjectWarning[],
  ): Promise<PageBasedProjectModel> {
    const { nodes, app } = document;
    const pages = app.pages
      .flatMap((id) => pageAndAreaOf(nodes, id) ?? [])
      .map((page) => pageNodeMapper.toBackend(page, nodes));
    const surroundings: NodeSurroundings = {
      metadata: app.metadata,
      product: await this.productDataRepository.getProduct(app.metadata.productKey),
      photos: uniqueByToMap(gallery, ({ id }) => id),
      calendariumDatesByNodeId: monthsOfDocument(document),
    };
    // In the order of the pages, so that a project that is opened and stored again stays the same.
    const drawn = pages.flatMap(({ resources }) => resources).flatMap((id) => nodes.get(id) ?? []);
    const stored = await Promise.all(drawn.map((node) => this.backendDataFrom(node, surroundings)));
    const placed = stored.filter(isDefined);
    return this.newProject(app.metadata, {
      pages,
      pageResources: placed.map(({ pageResource }) => pageResource),
      resources: uniqueBy([...placed.map(({ resource }) => resource), ...gallery], ({ id }) => id),
      warnings: warnings.map(warningMapper.toBackend),
    });
  }

  /** Knows nothing of pages and what belongs to them: those are stored by the project. */
  async backendDataFrom(
    node: ManualModeNode,
    surroundings: NodeSurroundings,
  ): Promise<StoredNode | undefined> {
    const { custom } = node;
    switch (custom.type) {
      case 'photo-resource':
        return photoNodeMapper.toBackend({ ...node, custom }, surroundings.photos);
      case 'rich-text-resource':
        return this.richTextToBackend({ ...node, custom }, surroundings.product);
      case 'spine-text':
        return spineTextNodeMapper.toBackend({ ...node, custom });
      case 'clipart-resource':
        return clipartNodeMapper.toBackend({ ...node, custom });
      case 'background-color-resource':
        return backgroundColorNodeMapper.toBackend({ ...node, custom });
      case 'background-image-resource':
        return backgroundImageNodeMapper.toBackend({ ...node, custom });
      case 'calendarium-resource':
        return this.calendariumToBackend({ ...node, custom }, surroundings);
      case 'calendarium-v2':
        return this.calendariumV2ToBackend({ ...node, custom }, surroundings);
      case 'page':
      case 'user-editable-area':
      case 'static-resource':
        return undefined;
    }
  }

  private newProject(
    metadata: ManualModeMetadata,
    content: Pick<PageBasedProjectModel, 'pages' | 'pageResources' | 'resources' | 'warnings'>,
  ): PageBasedProjectModel {
    const productDataVersion = this.productMetadataRepository.getProductDataVersion();
    assertDefined(productDataVersion);
    const { unknownFields, lastSavedDate, featureData, productVariantKey, statistics, ...others } =
      metadata;
    const storedFeatureData = featureDataToBackend(featureData);
    const project: Complete<PageBasedProjectModel> = {
      ...unknownFields,
      ...others,
      ...content,
      productVariantKey,
      statistics,
      type: 'page-based',
      designerMode: 'MANUAL',
      lastModifiedDate: lastSavedDate ?? new Date(),
      clientVersion: this.versionApi.appVersion.toString(),
      productDataVersion,
      featureData: storedFeatureData,
      // Undo brings back what the shop has withdrawn, and the project is saved all the same.
      fileVersions: this.fileVersionQuery.getDownloadedFileVersions({
        ...content,
        featureData: storedFeatureData,
      }),
    };
    return isTempCloudProject(metadata) ? markAsTempCloudProject(project) : project;
  }

  private async richTextToBackend(node: RichTextNode, product: ProductData): Promise<StoredNode> {
    const padding = await this.textOverflow.paddingToStore(
      { ...node.common.position, content: node.custom.content },
      requireRenderResolution(product),
    );
    return richTextNodeMapper.toBackend(node, padding);
  }

  private calendariumToBackend(node: CalendariumNode, surroundings: NodeSurroundings): StoredNode {
    const { calendariumData, calendariumSettings } = node.custom;
    const { svgTemplateId } = calendariumData;
    const month = monthOf(node, surroundings);
    const id = calendariumCacheKey({
      ...this.contentOfMonth(month, surroundings),
      grid: calendariumData,
      colors: calendariumSettings,
      gridResourceVersion: this.staticResourceService.getResourceVersion(svgTemplateId),
    });
    return calendariumResourceMapper.toBackendWithResourceId(node, id, month);
  }

  private calendariumV2ToBackend(
    node: CalendariumV2Node,
    surroundings: NodeSurroundings,
  ): StoredNode {
    const { calendariumBundleId: bundleId, userSpecifiedSettings: settings } = node.custom;
    const month = monthOf(node, surroundings);
    const files = this.onDemandBundlesQuery.allIncludingNotDownloadedMap().get(bundleId)?.files;
    const id = calendariumV2CacheKey({
      ...this.contentOfMonth(month, surroundings),
      bundleId,
      settings,
      usedFiles: (files ?? []).map(({ id }) => ({ id, version: this.fileVersionOf(id) })),
    });
    return calendariumV2NodeMapper.toBackendWithResourceId(node, id, month);
  }

  private contentOfMonth(date: Day, { metadata }: NodeSurroundings) {
    const { holidays = [], personalDays = [] } = metadata.featureData.calendarium ?? {};
    const days: MarkedDays = {
      holidays: holidays.map(holidayFromBackend),
      personalDays: personalDays.map(personalDayFromBackend),
    };
    const { year, month } = partsOfDay(date);
    return {
      ...days,
      year,
      month,
      appVersion: this.versionApi.appVersion.toString(),
    };
  }

  private fileVersionOf(id: string): number {
    return Number(this.staticResourceService.getResourceVersion(id));
  }
}

function monthOf({ id }: ManualModeNode, { calendariumDatesByNodeId: dates }: NodeSurroundings) {
  assertDefined(
    dates,
    'calendariumDatesByNodeId must be provided for mapping calendarium resources',
  );
  const month = dates.get(id);
  assertDefined(month, `No date found for calendarium-node ${id}`);
  return month;
}
