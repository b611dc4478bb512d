import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size, XywhRect } from '@/core/geometry/geometry';

interface SizedPage {
  readonly bounds: Size;
}

type Pages = readonly SizedPage[];

/** What lies around the largest page: room to breathe, and a glimpse of the next one. */
const MARGIN = 60;
const PEEK = 80;
/** On a phone that lies on its side, pages are scrolled rather than too small to be seen. */
const LEAST_HEIGHT = 280;

/** The size of a page as a part of the largest one's width, so that all have one scale. */
export function overviewPageSizeStyle(page: SizedPage | undefined, pages: Pages) {
  if (!page) return undefined;
  const { width, height } = page.bounds;
  const largest = largestSizeOf(pages);
  const factor = 100 * Math.min(width / largest.width, height / largest.height);
  return { width: `${factor}%`, paddingTop: `${(height / width) * factor}%` };
}

/** The width at which the largest page fits into the container. */
export function overviewPageWidthPx(
  page: SizedPage | undefined,
  pages: Pages,
  containerWidth: number,
  containerHeight: number,
) {
  if (!page) return undefined;
  const free = {
    width: containerWidth - MARGIN,
    height: Math.max(LEAST_HEIGHT, containerHeight - MARGIN - PEEK),
  };
  return { width: `${new AspectRatio(largestSizeOf(pages)).objectFitContain(free).width}px` };
}

function largestSizeOf(pages: Pages): Size {
  return {
    width: Math.max(0, ...pages.map(({ bounds }) => bounds.width)),
    height: Math.max(0, ...pages.map(({ bounds }) => bounds.height)),
  };
}

/** The place of a part within its whole, whatever size that is shown at. */
export function placeStyle({ x, y, width, height }: XywhRect, whole: Size) {
  return {
    left: `${(100 * x) / whole.width}%`,
    top: `${(100 * y) / whole.height}%`,
    width: `${(100 * width) / whole.width}%`,
    height: `${(100 * height) / whole.height}%`,
  };
}
