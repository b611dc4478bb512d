import { listToMapById } from '@/core/util/collections';
import type { PageLayout } from '@/model/project/layout';
import type { LayoutCheckInput } from './layout-generator-model';

/** The photos of selected sections that stand on no page. */
export function unplacedImagesOf(
  { images, sections }: Pick<LayoutCheckInput, 'images' | 'sections'>,
  pages: readonly PageLayout[],
): string[] {
  const photos = listToMapById(images);
  const placed = new Set(
    pages.flatMap(({ resources }) => resources.map((item) => item.placeableResourceId)),
  );
  return sections
    .filter(({ selected }) => selected)
    .flatMap(({ items }) => items)
    .filter((id) => photos.has(id) && !placed.has(id));
}
