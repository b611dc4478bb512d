import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ManualModeNode, PageData, PageNode } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf, sideOfPoint } from '@/canvas/document/page-nodes';
import { assertDefined } from '@/core/util/assertions';
import { monthAfterStart, monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import { attributeValueOf } from '@/model/project/product';
import type { ContentArea } from '@/products/catalogue/page-geometry';
import { pageCountOf, ProductAttributeKey } from '@/products/catalogue/product-attributes';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import type { ManualModeMetadata } from './metadata';
import type { ManualModeDocument } from './state';

export interface PageLabel {
  readonly content: string;
  readonly placement: 'left' | 'center' | 'right';
}

type Page = Pick<PageData, 'contentArea' | 'fallbackPageLabels'>;
type Metadata = Pick<ManualModeMetadata, 'featureData'>;

/** What the pages of a kind of product are called. */
interface PageLabelGenerator {
  /** Beside the page on the canvas. */
  onPage(page: Page, metadata: Metadata): readonly PageLabel[];
  /** In lists of pages, and wherever a page is named. */
  inNavigation(page: Page, metadata: Metadata): readonly PageLabel[];
  title(page: Page, metadata: Metadata, paged: ProductData | ProductVariant): string;
}

const SIDES = ['center', 'left', 'right'] as const;
const NUMBERED_PAGE = 'PAGE';
const PLACEMENTS = { Left: 'left', Right: 'right', Full: 'center' } as const;

/** Names the pages of all products that are designed by hand. */
@Injectable({ providedIn: 'root' })
export class PageLabelGeneratorService {
  private readonly translateService = inject(TranslateService);

  getPageLabels(
    product: ProductData | undefined,
    metadata: Metadata,
    page: Page,
  ): readonly PageLabel[] {
    return this.generatorFor(product)?.onPage(page, metadata) ?? [];
  }

  getNavigationPageLabels(
    product: ProductData | undefined,
    metadata: Metadata,
    page: Page,
  ): readonly PageLabel[] {
    return this.generatorFor(product)?.inNavigation(page, metadata) ?? [];
  }

  /** Where a page is spoken of. Some have no names beside them on the canvas. */
  getPageNames(
    product: ProductData | undefined,
    metadata: Metadata,
    page: Page,
  ): readonly PageLabel[] {
    const names = this.getPageLabels(product, metadata, page);
    return names.length > 0 ? names : this.getNavigationPageLabels(product, metadata, page);
  }

  /** Where something on a page lies. On a spread, the name of that side. */
  getPlaceNames(
    product: ProductData | undefined,
    { nodes, app }: ManualModeDocument,
    page: PageNode,
    { common }: ManualModeNode,
  ): readonly PageLabel[] {
    const names = this.getPageNames(product, app.metadata, page.custom);
    const area = pageAndAreaOf(nodes, page.id)?.userEditableArea;
    const { centerX: x, centerY: y } = common.position;
    return labelAt(area ? PLACEMENTS[sideOfPoint(area, { x, y })] : 'center', names);
  }

  getPrintPreviewTitle(
    product: ProductData,
    metadata: Metadata & Pick<ManualModeMetadata, 'productVariantKey'>,
    page: Page,
  ): string {
    const variant = product.productVariants.find(({ key }) => key === metadata.productVariantKey);
    return this.generatorFor(product)?.title(page, metadata, variant ?? product) ?? '';
  }

  private generatorFor(product: ProductData | undefined): PageLabelGenerator | undefined {
    const kind = product && attributeValueOf(product, ProductAttributeKey.PAGE_LABELS_GENERATOR);
    return this.generators.get(kind);
  }

  private readonly translate = (key: string, page_num?: number) =>
    String(this.translateService.instant(key, { page_num }));

  private readonly coverLabel = (text = 'PAGE_LABELS.COVER'): PageLabel => ({
    content: this.translate(text),
    placement: 'center',
  });

  private readonly photobook: PageLabelGenerator = {
    onPage: (page) =>
      this.labelsOf('PAGE_LABELS', page, ['left', 'right'], page.fallbackPageLabels),
    inNavigation: (page) => {
      if (isCover(page)) return [this.coverLabel()];
      return (['left', 'right'] as const)
        .filter((placement) => page.fallbackPageLabels[placement])
        .map((placement) => ({ content: this.shortNameOf(page, placement), placement }));
    },
    title: (page, _, paged) => {
      const name = isCover(page) ? this.coverLabel().content : page.contentArea.name;
      return `${name} / ${pageCountOf(paged)}`;
    },
  };

  private readonly calendar: PageLabelGenerator = {
    onPage: (page, { featureData }) => {
      const startDate = featureData.calendarium?.startDate;
      assertDefined(startDate, 'cannot get page labels for calender without startDate');
      const { center, centerInnerPageNumber: number } = page.fallbackPageLabels;
      if (center !== NUMBERED_PAGE || number === undefined) {
        return [this.coverLabel('CALENDAR.PRINT_PREVIEW.COVER')];
      }
      const { month, year } = partsOfDay(monthAfterStart(number - 1, startDate));
      const name = this.translate(monthTranslationKey(month));
      return [{ content: `${name} ${year}`, placement: 'right' }];
    },
    inNavigation: (page, metadata) => this.calendar.onPage(page, metadata),
    title: (page, metadata) => this.calendar.onPage(page, metadata)[0]?.content ?? '',
  };

  private readonly center: PageLabelGenerator = {
    onPage: (page) => this.labelsOf('PAGE_LABELS', page, ['center']),
    inNavigation: (page) => this.labelsOf('PAGE_LABELS_NAVIGATION', page, ['center']),
    title: (page, metadata) => this.center.onPage(page, metadata)[0]?.content ?? '',
  };

  private readonly navOnly: PageLabelGenerator = {
    onPage: () => [],
    inNavigation: (page) => this.labelsOf('PAGE_LABELS_NAVIGATION', page, SIDES),
    title: (page, metadata) => {
      const labels = this.navOnly.inNavigation(page, metadata);
      const shown = labels[0]?.placement === 'center' ? labels.slice(0, 1) : labels;
      return shown.map(({ content }) => content).join(' - ');
    },
  };

  /** By the names that products give them. */
  private readonly generators = new Map<string | undefined, PageLabelGenerator>(
    Object.entries({
      photobook: this.photobook,
      calendar: this.calendar,
      center: this.center,
      navOnly: this.navOnly,
    }),
  );

  private labelsOf(
    texts: string,
    page: Page,
    sides: readonly PageLabel['placement'][],
    names = ownLabelsOf(page, sides) ?? page.fallbackPageLabels,
  ): PageLabel[] {
    return sides.flatMap((placement) => {
      const label = names[placement];
      if (!label) return [];
      const number = page.fallbackPageLabels[`${placement}InnerPageNumber`];
      const content = this.translate(`${texts}.${label}`, number);
      return [{ content, placement }];
    });
  }

  private shortNameOf({ fallbackPageLabels: labels }: Page, side: 'left' | 'right'): string {
    const number = labels[`${side}InnerPageNumber`];
    if (labels[side] === NUMBERED_PAGE && number !== undefined) return String(number);
    return labels[side] === 'INNER_PAGE' ? this.translate('PAGE_LABELS.INNER_PAGE_SHORT') : '';
  }
}

/** Pages that are not halved have a single label, wherever it stands. */
export function labelAt(
  placement: PageLabel['placement'],
  labels: readonly PageLabel[],
): readonly PageLabel[] {
  const labelled = (wanted: PageLabel['placement']) =>
    labels.find((label) => label.placement === wanted);
  const label = labelled(placement) ?? labelled('center') ?? labels[0];
  return label ? [label] : [];
}

function ownLabelsOf(
  { contentArea: { labels } }: Page,
  sides: readonly PageLabel['placement'][],
): ContentArea['labels'] {
  return sides.some((side) => labels?.[side]) ? labels : undefined;
}

function isCover({ fallbackPageLabels: { left, right } }: Page): boolean {
  return left === 'BACK_COVER' || right === 'FRONT_COVER';
}
