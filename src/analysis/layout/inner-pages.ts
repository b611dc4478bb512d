import { sumBy } from 'es-toolkit';
import { createNamedLogger } from '@/core/logger/logger';
import type { GeneratedPage } from './generated-page';
import type { PackedPlacement } from './layout-image';
import type { PageSides } from './page-specification';
import type { PageRegion } from './product-lookups';

export enum LayoutPageType {
  LeftPage,
  RightPage,
  /** A spread that is used like one page. */
  DoublePage,
}

export interface InnerPage extends GeneratedPage {
  readonly type: LayoutPageType;
}

const logger = createNamedLogger('inner-pages');

/** Empty pages to be strewn among those with photos. */
interface Air {
  readonly emptyPages: number;
  readonly filledPages: number;
}

/** The pages between the covers, in the order in which they are made. */
export class InnerPages {
  readonly pages: InnerPage[] = [];

  constructor(
    readonly sides: PageSides,
    private readonly air: Air = { emptyPages: 0, filledPages: 1 },
  ) {}

  /** A spread counts as two pages. */
  get count(): number {
    return sumBy(this.pages, pageNumbersOf);
  }

  get filledPages(): number {
    return sumBy(
      this.pages.filter(({ placements }) => placements.length > 0),
      pageNumbersOf,
    );
  }

  get nextSide(): LayoutPageType.LeftPage | LayoutPageType.RightPage {
    const isRight = (this.count % 2 === 0) === this.sides.startRight;
    return isRight ? LayoutPageType.RightPage : LayoutPageType.LeftPage;
  }

  regionOf(type: LayoutPageType): PageRegion {
    const { leftPage, rightPage, doublePage } = this.sides;
    if (type === LayoutPageType.DoublePage) return doublePage;
    return type === LayoutPageType.LeftPage ? leftPage : rightPage;
  }

  add(type: LayoutPageType, placements: readonly PackedPlacement[], sectionId?: string): void {
    this.pages.push({ type, region: this.regionOf(type), placements, sectionId });
  }

  addEmpty(sectionId?: string): void {
    this.add(this.nextSide, [], sectionId);
  }

  /** Beside an empty left page a photo stands alone. */
  leaveAir(sectionId: string): void {
    const { emptyPages, filledPages } = this.air;
    const due = Math.round((emptyPages * (this.filledPages + 1)) / filledPages);
    const isDue = this.count - this.filledPages < due;
    if (this.nextSide === LayoutPageType.LeftPage && isDue) this.addEmptyBefore(sectionId);
  }

  /** Spreads begin on the left. */
  turnToSpread(sectionId: string): void {
    if (this.nextSide === LayoutPageType.LeftPage) return;
    logger.warn('WARNING: adding empty page before DoublePage', this.pages.length);
    this.addEmptyBefore(sectionId);
  }

  /** Takes pages away with their photos, or adds empty ones. */
  fitTo(count: number): void {
    while (this.pages.length > 0 && this.count > count) this.pages.pop();
    while (this.count < count) this.addEmpty();
  }

  private addEmptyBefore(sectionId: string): void {
    const isWithinSection = this.pages.at(-1)?.sectionId === sectionId;
    this.addEmpty(isWithinSection ? sectionId : undefined);
  }
}

export function pageNumbersOf({ type }: InnerPage): number {
  return type === LayoutPageType.DoublePage ? 2 : 1;
}
