import type { ShopContent } from '../content-types.ts';
import { designFaults } from './checks/designs.ts';
import { pictureFaults } from './checks/pictures.ts';
import { productFaults } from './checks/products.ts';
import { textFaults } from './checks/texts.ts';

/**
 * Promises that only this content knows of and the application relies on. What every shop's content
 * must fulfil is checked when it is seeded.
 */
export function checkContent({ resources, bundles }: ShopContent): void {
  const faults = [
    ...productFaults(),
    ...designFaults(bundles),
    ...pictureFaults(resources),
    ...textFaults(bundles),
  ];
  if (faults.length > 0) throw new Error(`The shop's content has faults:\n${faults.join('\n')}`);
}
