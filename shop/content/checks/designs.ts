import type { BundleFileType, ContentBundle } from '../../content-types.ts';
import { products } from '../catalogue/catalogue.ts';

interface Design {
  readonly productKey?: string;
  readonly contentLayoutIds?: readonly string[];
}

const designTypes: readonly BundleFileType[] = ['LayoutJSON', 'TemplateJSON', 'CalendariumJSON'];

/** Layouts, templates and calendar grids are made for one product and must fit it. */
export function designFaults(bundles: readonly ContentBundle[]): readonly string[] {
  const designs = bundles
    .flatMap((bundle) => bundle.files)
    .filter((file) => designTypes.includes(file.type));
  return designs.flatMap(({ id, content }) => {
    const { productKey, contentLayoutIds } = content as Design;
    const product = products.find(({ key }) => key === productKey);
    if (!product) return [`${id} is made for the unknown product ${productKey}.`];
    const fits = contentLayoutIds?.some((layoutId) =>
      product.contentLayouts.some((layout) => layout.id === layoutId),
    );
    return fits === false ? [`${id} fits no page of ${productKey}.`] : [];
  });
}
