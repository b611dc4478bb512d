/*
 * Runs all checks, those for resources and catalogue once for each tenant, and joins their
 * sentences into one list.
 */
import type { ContentContext, ShopContent } from '../content-types.ts';
import { bundleFaults } from './check-bundles.ts';
import { catalogueFaults } from './check-catalogue.ts';
import { projectFaults } from './check-projects.ts';
import { resourceFaults } from './check-resources.ts';

/** Everything in the content that would make the application fail, in words. */
export function findFaults(content: ShopContent, context: ContentContext): readonly string[] {
  const faults = context.tenants.flatMap(({ tenant }) => [
    ...resourceFaults(content, tenant),
    ...catalogueFaults(content, tenant, context.now),
  ]);
  // Bundle files are checked again for each tenant with the same words, so the set drops the
  // repeats.
  return [...new Set([...faults, ...bundleFaults(content), ...projectFaults(content)])];
}
