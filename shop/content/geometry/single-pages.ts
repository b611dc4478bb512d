import { contentLayout, distinction, singleRegion } from './content-layout.ts';
import type { ContentArea, ContentLayout, PageElement, PageGeometry, Size } from './model.ts';
import { allEdges, fullRect, untrimmed } from './rect.ts';

export interface SinglePage {
  readonly layoutId: string;
  readonly name: string;
  readonly label: string;
  readonly foregroundPageElements?: readonly PageElement[];
}

interface SinglePagesFormat {
  readonly productKey: string;
  readonly trim: Size;
  readonly bleed: number;
  readonly pages: readonly SinglePage[];
}

function pageLayout(format: SinglePagesFormat, page: SinglePage): ContentLayout {
  const size = untrimmed(format);
  return contentLayout({
    productKey: format.productKey,
    id: page.layoutId,
    type: 'PAGE',
    size,
    bleed: format.bleed,
    labels: { type: 'CENTER', label: page.label },
    distinctions: [distinction('Full', fullRect(size))],
    regionSets: [singleRegion('page-regions', 'page')],
    renderRegions: [fullRect(size)],
    foregroundPageElements: page.foregroundPageElements,
  });
}

/** Posters and cards: every page stands for itself. */
export function singlePagesGeometry(format: SinglePagesFormat): PageGeometry {
  return {
    layoutRegions: [
      { id: 'page', type: 'Page', ...untrimmed(format), bleed: allEdges(format.bleed) },
    ],
    contentLayouts: format.pages.map((page) => pageLayout(format, page)),
  };
}

export function singlePagesContentAreas(format: SinglePagesFormat): readonly ContentArea[] {
  const { width } = untrimmed(format);
  return format.pages.map(({ name, layoutId }) => ({
    name,
    contentLayout: layoutId,
    width: { from: width, to: width },
  }));
}
