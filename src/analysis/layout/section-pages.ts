import { sumBy } from 'es-toolkit';
import type { XywhRect } from '@/core/geometry/geometry';
import { insetRect } from '@/core/geometry/rectangles';
import { LayoutPageType, type InnerPages } from './inner-pages';
import type { LayoutImage, PackedPlacement } from './layout-image';
import { packImages } from './pack-images';
import type { PageBudget } from './page-budget';
import { sectionHeaderHeight, sectionTitlePlacement } from './section-titles';

interface ImageCounts {
  readonly fewest: number;
  readonly most: number;
}

/** Lays the photos of a section out on about as many pages as its budget says. */
export class SectionPages {
  private remaining: readonly LayoutImage[];
  private pagesMade = 0;

  constructor(
    private readonly book: InnerPages,
    private readonly budget: PageBudget,
    private readonly next: PageBudget | undefined,
  ) {
    this.remaining = budget.section.images;
  }

  addAll(): void {
    const { section, config, maxPages } = this.budget;
    if (config.useDoublePage) this.book.turnToSpread(section.id);
    while (this.remaining.length > 0 && this.pagesMade < maxPages) {
      if (!config.useDoublePage) this.book.leaveAir(section.id);
      const placements = this.packNextPage();
      if (placements.length === 0) break;
      this.remaining = this.remaining.slice(placements.length);
      this.book.add(this.pageType, [...placements, ...this.title()], section.id);
      this.pagesMade += config.useDoublePage ? 2 : 1;
    }
    if (this.pagesMade === 0) this.book.addEmpty(section.id);
  }

  private get pageType(): LayoutPageType {
    return this.budget.config.useDoublePage ? LayoutPageType.DoublePage : this.book.nextSide;
  }

  /** Of the pages that the budget wishes for. */
  private get pagesLeft(): number {
    return Math.max(this.budget.targetPages - this.pagesMade, 1);
  }

  private packNextPage(): readonly PackedPlacement[] {
    const { width, height } = this.book.regionOf(this.pageType);
    const { fewest, most } = this.imageCounts();
    const areaLeft = width * height * this.pagesLeft;
    const shareOf = sharesAmong(this.remaining);
    const offered = this.remaining
      .slice(0, most)
      .map((image) => ({ ...image, targetArea: areaLeft * shareOf(image) }));
    return packImages(this.contentRegion(), offered, {
      minimumCount: Math.min(fewest, offered.length),
      imageMargin: this.budget.config.imageMargin,
    }).placements;
  }

  /** How many photos the next page has to take, and how many it may take. */
  private imageCounts(): ImageCounts {
    const { minImagesPerPage, maxImagesPerPage, useDoublePage } = this.budget.config;
    const count = this.remaining.length;
    const fewest = this.fewestOnNextPage();
    let most = Math.max(maxImagesPerPage, fewest);
    if (count <= most && this.wouldLeaveBlankPage()) most = Math.max(count - 1, 1);
    if (this.pagesLeft > 1 && !useDoublePage) {
      most = Math.max(Math.min(most, count - (this.pagesLeft - 1) * minImagesPerPage), fewest);
    }
    return { fewest, most };
  }

  /** Where pages must hold more than the style asks for, the full ones stand among the others. */
  private fewestOnNextPage(): number {
    const count = this.remaining.length;
    const { maxImagesPerPage } = this.budget.config;
    const fewest = Math.ceil(count / this.pagesLeft);
    if (fewest <= maxImagesPerPage) return fewest;
    const all = this.budget.section.images.length;
    const pages = this.pagesMade + this.pagesLeft;
    const evenly = Math.ceil((all * (this.pagesMade + 1)) / pages - 0.5) - (all - count);
    return Math.max(evenly, maxImagesPerPage);
  }

  /** Whether nothing could follow beside the next page if it took all photos that are left. */
  private wouldLeaveBlankPage(): boolean {
    if (this.pagesMade + 1 >= this.budget.maxPages) return false;
    if (!this.next) return this.book.count % 2 === 0;
    return this.next.config.useDoublePage && this.pageType === LayoutPageType.LeftPage;
  }

  /** The margins and the section's title stay free. */
  private contentRegion(): XywhRect {
    const { config, section } = this.budget;
    const inner = insetRect(this.book.regionOf(this.pageType), config.pageMargin);
    if (!section.title || this.pagesMade > 0) return inner;
    const header = sectionHeaderHeight(section.title, this.book.sides.resizeFactor);
    return { ...inner, y: inner.y + header, height: inner.height - header };
  }

  private title(): PackedPlacement[] {
    const { title } = this.budget.section;
    if (!title || this.pagesMade > 0) return [];
    const { leftPage, resizeFactor } = this.book.sides;
    const isSpread = this.pageType === LayoutPageType.DoublePage;
    const page = isSpread ? leftPage : this.book.regionOf(this.pageType);
    return [sectionTitlePlacement(title, page, resizeFactor)];
  }
}

/** Half of the room goes to all alike, so that no photo gets tiny beside a much better one. */
function sharesAmong(images: readonly LayoutImage[]): (image: LayoutImage) => number {
  const weightOfAll = sumBy(images, ({ weight }) => weight);
  return ({ weight }) => (weight / weightOfAll + 1 / images.length) / 2;
}
