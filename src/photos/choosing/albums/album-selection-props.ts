import { maxNumberOfImagesPreselection } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ImageSelectionComponentMode } from './image-selection-component-mode';

export interface AlbumSelectionProps {
  readonly mode: ImageSelectionComponentMode;
  /** Whether whole albums may be taken. */
  readonly allowAlbumSelection: boolean;
  readonly maxSelectablePhotos: number | undefined;
}

export function toAlbumSelectionProps(
  product: Pick<ProductData, 'attributeValues'>,
  mode: ImageSelectionComponentMode,
): AlbumSelectionProps {
  const { PRESELECTION, COVER_SELECTION } = ImageSelectionComponentMode;
  const maxSelectablePhotos =
    mode === PRESELECTION ? maxNumberOfImagesPreselection(product) : undefined;
  return {
    mode,
    allowAlbumSelection: mode !== COVER_SELECTION && maxSelectablePhotos === undefined,
    maxSelectablePhotos,
  };
}
