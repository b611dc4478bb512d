import { computed, inject, Injectable, resource, type Signal, signal } from '@angular/core';
import * as v from 'valibot';
import type { Size } from '@/core/geometry/geometry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { assertDefined } from '@/core/util/assertions';
import { isCalendarProduct } from '@/model/project/product';
import type { CalendariumModel, ContentLayout } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import {
  type CalendariumV2Configuration,
  CalendariumV2ConfigurationSchema,
} from './calendarium-v2-configuration';
import {
  type CalendariumConfiguration,
  type CalendariumReference,
  legacyCalendariumsOf,
} from './calendariums';

/** A grid as a customer chooses it. */
export interface OfferedCalendarium {
  readonly calendarium: CalendariumReference;
  readonly legacyCalendariums: readonly CalendariumModel[];
  readonly product?: ProductData | undefined;
}

/** Pages whose sides differ by no more millimetres count as square. */
const SQUARE_TOLERANCE = 10;

/** The grids that calendars can have, of both generations. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendariumQuery')
export class CalendariumQuery {
  private readonly bundles = inject(OnDemandBundlesQuery).calendariums;
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);

  availableCalendariumsFor(product: Signal<ProductData>): Signal<readonly CalendariumReference[]> {
    const productKey = computed(() => product().key);
    const bundles = this.bundles.downloadedBundles(signal(undefined), productKey);
    return computed(() => [
      ...legacyCalendariumsOf(product()).map(
        ({ id }) => ({ type: 'old', calendariumModelId: id }) as const,
      ),
      ...bundles().map(({ bundleId }) => ({ type: 'new', bundleId }) as const),
    ]);
  }

  legacyCalendariumsFor(product: Signal<ProductData>): Signal<readonly CalendariumModel[]> {
    return computed(() => legacyCalendariumsOf(product()));
  }

  /** Those of the second generation are called like their category, or have only a number. */
  namedCalendariums(
    calendariums: readonly CalendariumReference[],
    legacyCalendariums: readonly CalendariumModel[],
  ) {
    return calendariums.map((calendarium, index) => ({
      calendarium,
      name: this.nameOf(calendarium, legacyCalendariums) ?? 'CALENDAR.GRID.NUMBERED',
      number: index + 1,
    }));
  }

  async requireLegacyCalendariumModelById(
    productKey: string,
    id: string,
  ): Promise<CalendariumModel> {
    const { calendariums } = await this.productDataRepository.getProduct(productKey);
    const model = calendariums.find((candidate) => candidate.id === id);
    assertDefined(model);
    return model;
  }

  async fetchCalendariumConfiguration(
    calendarium: CalendariumReference,
    product: ProductData,
  ): Promise<CalendariumConfiguration | undefined> {
    if (calendarium.type === 'old') return this.findLegacyCalendarium(calendarium, product);
    const { bundleId } = calendarium;
    const configuration = await this.fetchCalendariumV2Configuration(bundleId, product.key);
    return configuration && { ...configuration, bundleId };
  }

  /** Answers nothing for a grid that was designed for another product than the one given. */
  async fetchCalendariumV2Configuration(
    bundleId: string,
    productKey?: string,
  ): Promise<CalendariumV2Configuration | undefined> {
    const fileId = this.bundles.findBundle(signal(bundleId))()?.fileIds.calendariumJsonId;
    if (fileId === undefined) return undefined;
    const content = await this.staticResourceService.getJsonResourceContent(fileId);
    const { success, output, issues } = v.safeParse(CalendariumV2ConfigurationSchema, content);
    if (!success) {
      this.logger.wtf(this, 'Failed to parse calendarium data', fileId, issues);
      return undefined;
    }
    return productKey === undefined || output.productKey === productKey ? output : undefined;
  }

  /** Nothing while the picture is looked for, and where there is none. */
  previewImageUrlFor(offer: () => OfferedCalendarium): Signal<string | undefined> {
    const address = resource({
      params: computed(() => this.findPreviewImageId(offer())),
      loader: ({ params }) => this.staticResourceService.getResourceUrl(params),
    });
    return computed(() => (address.hasValue() ? address.value() : undefined));
  }

  private nameOf(
    calendarium: CalendariumReference,
    legacyCalendariums: readonly CalendariumModel[],
  ): string | undefined {
    if (calendarium.type === 'old') {
      const { calendariumModelId } = calendarium;
      return legacyCalendariums.find(({ id }) => id === calendariumModelId)?.nameTranslationKey;
    }
    const [category] = this.bundles.findBundle(signal(calendarium.bundleId))()?.categories ?? [];
    return category && `ON_DEMAND_RESOURCES.CATEGORIES.${category}`;
  }

  private findLegacyCalendarium(
    { calendariumModelId }: Extract<CalendariumReference, { type: 'old' }>,
    product: ProductData,
  ): CalendariumModel | undefined {
    if (!isCalendarProduct(product)) {
      this.logger.wtf(this, 'Tried to get a legacy calendarium on non calendar product');
    }
    return legacyCalendariumsOf(product).find(({ id }) => id === calendariumModelId);
  }

  private findPreviewImageId({
    calendarium,
    legacyCalendariums,
    product,
  }: OfferedCalendarium): string | undefined {
    if (calendarium.type === 'new') {
      return this.bundles.findBundle(signal(calendarium.bundleId))()?.fileIds.previewImageId;
    }
    const model = legacyCalendariums.find(({ id }) => id === calendarium.calendariumModelId);
    const page = product && isCalendarProduct(product) && firstPageOf(product);
    if (!model || !page) return undefined;
    const preview = `${model.nameTranslationKey}-preview`;
    const ofShape = shapesOf(page.bounds).map((shape) => `${preview}-${shape}`);
    return ofShape.find((id) => this.staticResourceService.isAvailable(id)) ?? preview;
  }
}

function firstPageOf({ contentLayouts }: ProductData): ContentLayout | undefined {
  return contentLayouts.find(({ contentLayoutType }) => contentLayoutType === 'PAGE');
}

/** Some grids are shown on a page of another shape too. The best match comes first. */
function shapesOf({ width, height }: Size): readonly string[] {
  const isSquare = Math.abs(width - height) <= SQUARE_TOLERANCE;
  return [...(isSquare ? ['square'] : []), ...(width > height ? ['landscape'] : [])];
}
