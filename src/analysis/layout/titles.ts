import type { Degree } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { textRenderCacheKey } from '@/model/content-keys';
import type { LayoutSettings } from '@/model/design-settings';
import type { PageLayout, PageLayoutItem } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import type { SimpleTextResource } from '@/model/project/resources';
import type { PhotobookLayoutInput } from './layout-generator-model';
import { newStaticEntry } from './static-entries';

/** A text that the layout brings along. */
export interface LayoutTitle {
  /** The id of its library entry. */
  readonly id: string;
  readonly layoutRegionId: string;
  readonly settings: LayoutSettings;
  readonly rotation?: Degree;
  readonly isRaisedPrint?: boolean;
  readonly layoutObjectIdentifier?: string;
}

type TitleContext = Pick<PhotobookLayoutInput, 'product' | 'appVersion'>;

export function hasTitle(settings: LayoutSettings | undefined): settings is LayoutSettings {
  return Boolean(settings?.title?.trim());
}

/** The library entries of those titles that stand on a page. */
export function titleEntriesOf(
  titles: readonly LayoutTitle[],
  pages: readonly PageLayout[],
  context: TitleContext,
): PlaceableResource[] {
  const items = pages.flatMap(({ resources }) => resources);
  return titles.flatMap((title) => {
    const item = items.find(({ placeableResourceId }) => placeableResourceId === title.id);
    return item ? [titleEntryOf(title, item, context)] : [];
  });
}

function titleEntryOf(
  title: LayoutTitle,
  { placement }: PageLayoutItem,
  { product, appVersion }: TitleContext,
): PlaceableResource {
  const { layoutRegionId, settings, rotation, isRaisedPrint = false } = title;
  const { title: text = '', fontColor, fontFamily } = settings;
  const look = { text, fontColor, fontFamily, rotation, isRaisedPrint };
  const keyParts = {
    productKey: product.key,
    appVersion,
    layoutRegionId,
    layoutSettings: settings,
  };
  const id = textRenderCacheKey({ ...look, ...keyParts });
  const resource: SimpleTextResource = { id, type: ResourceType.SIMPLE_TEXT_RESOURCE, ...look };
  const entry = newStaticEntry(title.id, resource, placement);
  return { ...entry, layoutObjectIdentifier: title.layoutObjectIdentifier };
}
