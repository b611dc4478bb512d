import { assertDefined, unreachable } from '@/core/util/assertions';
import type { ContentArea, ContentLayout, ContentLayoutLabels } from './page-geometry';

/** Text keys, and the numbers of those pages whose label is a number. */
export interface PageLabels {
  readonly center?: string;
  readonly centerInnerPageNumber?: number;
  readonly left?: string;
  readonly leftInnerPageNumber?: number;
  readonly right?: string;
  readonly rightInnerPageNumber?: number;
}

export interface LabelledContentArea {
  readonly contentArea: ContentArea;
  readonly contentLayout: ContentLayout;
  readonly pageLabels: PageLabels;
}

const NUMBERED_PAGE = 'PAGE';
const CORRUPTED = 'ContentLayout not found. ProductModel corrupted.';

type NumberPage = (label: string) => number | undefined;

export function pageLabelsOf(
  contentAreas: readonly ContentArea[],
  product: { readonly contentLayouts: readonly ContentLayout[] },
): LabelledContentArea[] {
  if (contentAreas.length === 0) throw new Error(CORRUPTED);
  let nextNumber = 1;
  const numberPage: NumberPage = (label) => (label === NUMBERED_PAGE ? nextNumber++ : undefined);
  return contentAreas.map((contentArea) => {
    const contentLayout = product.contentLayouts.find(({ id }) => id === contentArea.contentLayout);
    assertDefined(contentLayout, CORRUPTED);
    const pageLabels = labelsOf(contentLayout.contentLayoutLabels, numberPage);
    return { contentArea, contentLayout, pageLabels };
  });
}

function labelsOf(labels: ContentLayoutLabels | undefined, numberPage: NumberPage): PageLabels {
  if (!labels?.type) return {};
  switch (labels.type) {
    case 'CENTER':
      return { center: labels.label, centerInnerPageNumber: numberPage(labels.label) };
    case 'TWO_PAGE':
      return {
        left: labels.left,
        leftInnerPageNumber: numberPage(labels.left),
        right: labels.right,
        rightInnerPageNumber: numberPage(labels.right),
      };
    default:
      return unreachable(labels);
  }
}
