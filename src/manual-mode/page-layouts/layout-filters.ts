import { countWhere } from '@/core/util/collections';
import type { LayoutSlot, PageDesign } from './page-design';

export interface ImageRange {
  /** The key of its text. */
  readonly label: string;
  readonly start: number;
  /** Belongs to the range, as the start does. */
  readonly end: number;
}

const ALL_IMAGES: ImageRange = {
  label: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.ALL',
  start: -Infinity,
  end: Infinity,
};

/** How many photos customers look for. */
export const IMAGE_RANGES: readonly [ImageRange, ...ImageRange[]] = [
  ALL_IMAGES,
  { label: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.1_3', start: 1, end: 3 },
  { label: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.4_6', start: 4, end: 6 },
  { label: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.7_MORE', start: 7, end: Infinity },
];

const FRAMES = ['photoProjectResource', 'placeHolderProjectResource'];
const TEXTS = ['simpleTextProjectResource', 'richTextProjectResource'];

export function isPhotoFrame({ resource }: LayoutSlot): boolean {
  return resource !== undefined && FRAMES.includes(resource.type);
}

type Layout = Pick<PageDesign, 'resources' | 'singlePageLayout' | 'contentLayoutIds'>;

/** For each page: layouts for single pages have their frames on both halves of a spread. */
export function layoutImageCount({ resources, singlePageLayout }: Layout): number {
  const count = countWhere(resources, ({ type }) => FRAMES.includes(type));
  return singlePageLayout ? count / 2 : count;
}

export function isInImageRange(layout: Layout, { start, end }: ImageRange): boolean {
  const count = layoutImageCount(layout);
  return start <= count && count <= end;
}

export function hasText({ resources }: Layout): boolean {
  return resources.some(({ type }) => TEXTS.includes(type));
}
