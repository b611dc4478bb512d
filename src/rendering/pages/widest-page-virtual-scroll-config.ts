import { maxBy } from 'es-toolkit';
import { type ItemSize, VirtualScrollConfig } from '@/ui/scroll/virtual-scroll-config';
import type { OverviewPageLayout } from './overview-page-layout';

type Page = OverviewPageLayout | undefined;

/** Measures the widest page and an empty place; the heights of all others follow from these. */
export class WidestPageVirtualScrollConfig extends VirtualScrollConfig<Page> {
  override readonly referenceContextFactories = [
    () => withoutContent(this.widestPage()),
    () => undefined,
  ];

  /** The next page is there before the keyboard gets to it. */
  override readonly bufferOffset = 1;

  constructor(private readonly pages: () => readonly OverviewPageLayout[]) {
    super();
  }

  /** Most spreads share one id. */
  override readonly trackBy = (index: number) => index;

  sizeBy([widest, empty]: readonly DOMRect[], page: Page): ItemSize {
    const frame = empty?.height ?? 0;
    const height = (widest?.height ?? 0) - frame;
    const reference = this.widestPage()?.bounds.height ?? 1;
    return { width: 0, height: (height / reference) * (page?.bounds.height ?? 0) + frame };
  }

  private widestPage(): Page {
    return maxBy([...this.pages()], ({ bounds }) => bounds.width);
  }
}

/** Its photos would begin to load. */
function withoutContent(page: Page): Page {
  return page && { ...page, designRegions: [] };
}
