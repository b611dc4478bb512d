import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import {
  auditTime,
  combineLatest,
  distinctUntilChanged,
  map,
  type Observable,
  startWith,
  switchMap,
} from 'rxjs';
import type { ManualModeNode, PhotoNode } from '@/canvas/document/manual-mode-node';
import {
  isFilledPhotoNode,
  isPageNode,
  isPlaceholderNode,
  isRaisedTextNode,
  isTextNode,
} from '@/canvas/document/node-kinds';
import { nodePlacementWarning, placementAreasByNode } from '@/canvas/document/node-placement';
import { isPageEmpty } from '@/canvas/document/page-nodes';
import {
  collectFontsAndSizes,
  isRichTextEmpty,
  parseRichText,
} from '@/canvas/rich-text/document/rich-text';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { isImageTooSmallForFrame } from '@/core/geometry/geometry';
import type { PPI } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { arraysEqual } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { minimumResolution, renderResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProjectWarningsSource } from '@/projects/contracts/project-warnings-source';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { FileExistsValidator } from '@/projects/warnings/file-exists-validator';
import { FontFiles } from '@/resources/fonts/font-files';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { ManualModeRichTextNormalizerService } from '../texts/rich-text-normalizer-service';
import { ManualModeWarningSettingsQuery } from '../view/warning-settings';

type Warnings = readonly ProjectWarning[];

const logger = createNamedLogger('ManualModeWarningsSource');

/** Finds what would not be printed as the customer wants it. */
@Injectable({ providedIn: 'root' })
export class ManualModeWarningsSource implements ProjectWarningsSource {
  private readonly query = inject(ManualModeQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly settingsQuery = inject(ManualModeWarningSettingsQuery);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly fileExistsValidator = inject(FileExistsValidator);
  private readonly textOverflow = inject(TextOverflow);
  private readonly fontArrivals$ = toObservable(inject(FontFiles).arrivals).pipe(startWith(0));
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);

  warningsForProjectWithId$(projectId: string, usesCache: boolean): Observable<Warnings> {
    const changes$ = combineLatest([
      this.query.select('persisted'),
      this.galleryQuery.select('entities'),
      this.settingsQuery.select((settings) => settings),
      this.runtimeImageErrorQuery.select('entities'),
      this.fontArrivals$,
    ]).pipe(auditTime(0));
    const found$ = changes$.pipe(switchMap(() => this.findWarnings()));
    const missing$ = changes$.pipe(
      map(() => this.usedPhotos(projectId)),
      distinctUntilChanged(arraysEqual),
      switchMap((photos) =>
        this.fileExistsValidator.checkForFileNotFoundWarnings$(photos, usesCache),
      ),
    );
    return combineLatest([found$, missing$]).pipe(map((lists) => lists.flat()));
  }

  private usedPhotos(projectId: string) {
    const used = this.usedPhotoIds();
    return this.galleryQuery
      .allResources()
      .filter(({ id }) => used.has(id))
      .map((photo) => photoResourceMapper.backendToAutomaticMode(photo, projectId));
  }

  private usedPhotoIds(): ReadonlySet<string | undefined> {
    const photos = [...this.query.nodes().values()].filter(isFilledPhotoNode);
    return new Set(photos.map(({ custom }) => custom.projectPageResource.resourceId));
  }

  private async findWarnings(): Promise<Warnings> {
    const { nodes } = this.query.persistedData();
    const { productKey } = this.query.metadata();
    const product = await this.productDataRepository.getProductOptional(productKey);
    const areas = placementAreasByNode(nodes);
    const found = await Promise.all(
      [...nodes.values()].map(async (node) => {
        const warnings = [
          this.emptinessOf(node, product),
          nodePlacementWarning(node, areas.get(node.id)),
          ...(product ? await this.printabilityOf(node, product) : []),
        ].filter(isDefined);
        // Texts without letters are not ordered.
        return warnings.length > 0 && isEmptyText(node) ? [] : warnings;
      }),
    );
    const used = this.usedPhotoIds();
    const errors = this.runtimeImageErrorQuery.imageErrors();
    return [...found.flat(), ...errors.filter(({ resourceId }) => used.has(resourceId))];
  }

  private emptinessOf(
    node: ManualModeNode,
    product: ProductData | undefined,
  ): ProjectWarning | undefined {
    const { checkForEmptyPlaceholderWarnings, emptyPageIdsToIgnore } =
      this.settingsQuery.getValue();
    if (isPageNode(node)) {
      const { nodes, app } = this.query.persistedData();
      const pageIndex = app.pages.indexOf(node.id);
      const isIgnored = pageIndex === -1 || emptyPageIdsToIgnore.has(node.id);
      if (isIgnored || !isPageEmpty(node, nodes)) return undefined;
      const names = this.labelGenerator.getPageNames(product, this.query.metadata(), node.custom);
      return {
        type: WarningKind.Page,
        warning: WarningType.EMPTY_PAGE,
        pageIndex,
        message: 'WARNINGS.EMPTY_PAGES_MANUAL_MODE',
        pageName: names.map(({ content }) => content).join(', '),
      };
    }
    return checkForEmptyPlaceholderWarnings && isPlaceholderNode(node)
      ? newWarning(node, WarningType.IMAGE_PLACEHOLDER_EMPTY, 'WARNINGS.EMPTY_IMAGE_PLACEHOLDER')
      : undefined;
  }

  private async printabilityOf(node: ManualModeNode, product: ProductData) {
    const ppi = renderResolution(product);
    return [
      ppi && (await this.overflowOf(node, ppi)),
      ...this.raisedPrintWarnings(node, product),
      isFilledPhotoNode(node) ? this.resolutionOf(node, product) : undefined,
    ].filter((warning): warning is ProjectWarning => typeof warning === 'object');
  }

  /** A text whose font is still missing is looked at again once that has come. */
  private async overflowOf(node: ManualModeNode, ppi: PPI): Promise<ProjectWarning | undefined> {
    try {
      return await this.textOverflow.validateTextOverflow(node, ppi);
    } catch (error) {
      logger.warn('A text cannot be checked', node.id, error);
      return undefined;
    }
  }

  private resolutionOf(node: PhotoNode, product: ProductData): ProjectWarning | undefined {
    const { resourceId = '', imageTransform } = node.custom.projectPageResource;
    const photo = this.galleryQuery.allResourcesMap().get(resourceId);
    const ppi = minimumResolution(product);
    if (!photo || ppi === undefined) return undefined;
    const { exif } = photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(photo);
    const { width, height } = node.common.position;
    const { scaleX, scaleY } = imageTransform;
    return isImageTooSmallForFrame(exif, { width, height, scaleX, scaleY }, ppi)
      ? newWarning(node, WarningType.RESOLUTION_TOO_LOW)
      : undefined;
  }

  /** Not every font and size can be printed raised. */
  private raisedPrintWarnings(node: ManualModeNode, product: ProductData): ProjectWarning[] {
    if (!isRaisedTextNode(node)) return [];
    const { fontFamilies, fontSizes } = collectFontsAndSizes(parseRichText(node.custom.content));
    const fonts = this.fontMetadataQuery.raisedPrintFonts(this.query.enabledFeatures)();
    const { minFontSize = 0, maxFontSize = Infinity } =
      this.normalizerService.getRaisedPrintAddOnOptionRef(product) ?? {};
    const hasFonts = [...fontFamilies].every((family) => fonts.some(({ id }) => id === family));
    const hasSizes = [...fontSizes].every((size) => size >= minFontSize && size <= maxFontSize);
    return [
      ...(hasFonts ? [] : [newWarning(node, WarningType.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY)]),
      ...(hasSizes ? [] : [newWarning(node, WarningType.RAISED_PRINT_UNSUPPORTED_FONT_SIZE)]),
    ];
  }
}

function isEmptyText(node: ManualModeNode): boolean {
  return isTextNode(node) && isRichTextEmpty(node.custom.content);
}

function newWarning(
  { id: placeableResourceId }: ManualModeNode,
  warning: WarningType,
  message?: string,
): ProjectWarning {
  return { type: WarningKind.PlacedResource, warning, placeableResourceId, message };
}
