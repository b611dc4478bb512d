import { products } from '../shop/content/catalogue/catalogue.ts';
import type { Product } from '../shop/content/catalogue/model.ts';
import { predefinedStyles } from '../shop/content/design/styles.ts';
import type { Rect, Size } from '../shop/content/geometry/model.ts';
import { localised } from '../shop/content/language.ts';
import { loadSource } from './source-module.ts';

export interface SampleSheet extends Size {
  readonly photos: readonly Rect[];
  readonly others: readonly Rect[];
}

interface SampleLayout {
  readonly sheets: readonly SampleSheet[];
  readonly unplacedPhotos: number;
  readonly deviation: number;
}

type Style = (typeof predefinedStyles)[number];
type LayOutSample = (product: unknown, style: Style['style'], photos: number) => SampleLayout;

const { layOutSample } = await loadSource<{ readonly layOutSample: LayOutSample }>(
  'src/analysis/layout/testing/sample-layouts.ts',
);

/** Lays out a book or calendar of the shop as the application does. */
export function layOut(product: Product, style: Style, photos: number): SampleLayout {
  return layOutSample(localised('AT', product), style.style, photos);
}

/** The style that a new book gets: the first one whose pages the photos fill, or nearly so. */
export function suggestedLayout(product: Product, photos: number): SampleLayout {
  const layouts = predefinedStyles.map((style) => layOut(product, style, photos));
  const misses = ({ deviation }: SampleLayout) => Math.abs(deviation);
  return layouts.reduce((best, layout) => (misses(layout) < misses(best) ? layout : best));
}

export const laidOutProducts = products.filter(
  ({ type }) => type === 'book' || type === 'calendar',
);
