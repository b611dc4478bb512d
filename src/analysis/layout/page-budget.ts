import { sumBy } from 'es-toolkit';
import { clamp } from '@/core/geometry/geometry';
import { minBy } from '@/core/util/collections';
import type { LayoutSection } from './layout-section';
import type { PageSpecification } from './page-specification';
import { mergeSectionLayoutConfig, type SectionLayoutConfig } from './section-layout-config';

/** How many pages the photos of a section may have, and should have. */
export interface PageBudget {
  readonly section: LayoutSection;
  /** What holds for the pages of this section. */
  readonly config: SectionLayoutConfig;
  readonly weight: number;
  readonly minPages: number;
  readonly maxPages: number;
  readonly targetPages: number;
}

type LeastPages = 'minPages' | 'crammedPages';
type OpenBudget = { -readonly [Field in keyof PageBudget]: PageBudget[Field] } & {
  /** The least, if each may hold one photo more than the style asks for. */
  readonly crammedPages: number;
};

/** Shares the pages of a book out: the better the photos, the more room they get. */
export function computePageBudget(
  specification: PageSpecification,
  config: SectionLayoutConfig,
  sections: readonly LayoutSection[],
): PageBudget[] {
  const budgets = sections.map((section) => budgetOf(section, config));
  const groups = groupsOf(budgets);
  const { possiblePages, minPages, maxPages, startRight } = specification;
  // A single first page stays empty before a spread.
  const limit = startRight && groups[0]?.usesSpreads ? maxPages - 1 : maxPages;
  startSpreadsOnLeftPages(groups, startRight);
  shrinkTo(limit, groups);
  const size = slightlySmallerSize(pagesOf(groups), possiblePages);
  shrinkTo(size, groups);
  shrinkTo(size, groups, 'crammedPages');
  growWhile(
    (pages) => pages < minPages || (pages < limit && !possiblePages.includes(pages)),
    groups,
  );
  useEmptyPages(minPages - pagesOf(groups), groups);
  return budgets;
}

/** A page or two too many are no reason to sell a larger book. */
function slightlySmallerSize(pages: number, possiblePages: readonly number[]): number {
  return possiblePages.find((size) => size < pages && pages - size <= 2) ?? pages;
}

function budgetOf(section: LayoutSection, global: SectionLayoutConfig): OpenBudget {
  const config = mergeSectionLayoutConfig(global, section.config);
  const { minImagesPerPage, maxImagesPerPage, useDoublePage } = config;
  const count = section.images.length;
  const mostFilledPages = Math.ceil(count / minImagesPerPage);
  const minPages = Math.ceil(count / maxImagesPerPage);
  const maxPages = Math.max(mostFilledPages + (count > mostFilledPages ? 1 : 0), minPages);
  const targetPages = Math.ceil((2 * count) / (minImagesPerPage + maxImagesPerPage));
  const numbersEach = useDoublePage ? 2 : 1;
  return {
    section,
    config,
    weight: sumBy(section.images, ({ weight }) => weight),
    minPages: minPages * numbersEach,
    crammedPages: Math.ceil(count / (maxImagesPerPage + 1)) * numbersEach,
    maxPages: maxPages * numbersEach,
    targetPages: clamp(targetPages, minPages, maxPages) * numbersEach,
  };
}

/** Neighbours that all use single pages, or all use spreads. */
class BudgetGroup {
  readonly budgets: OpenBudget[] = [];

  get usesSpreads(): boolean {
    return this.budgets[0]?.config.useDoublePage === true;
  }

  get targetPages(): number {
    return sumBy(this.budgets, ({ targetPages }) => targetPages);
  }

  /** How many pages could still be taken away. */
  sparePages(least: LeastPages): number {
    return sumBy(this.budgets, (budget) => budget.targetPages - budget[least]);
  }

  /** How many pages could still be added. */
  get missingPages(): number {
    return sumBy(this.budgets, ({ targetPages, maxPages }) => maxPages - targetPages);
  }

  /** What each page would have to show if there were some more of them, or fewer. */
  weightPerPage(morePages: number): number {
    return sumBy(this.budgets, ({ weight }) => weight) / (this.targetPages + morePages);
  }

  addPage(): void {
    const withRoom = this.budgets.filter(({ targetPages, maxPages }) => targetPages < maxPages);
    const candidates = withRoom.length > 0 ? withRoom : this.budgets;
    const fullest = minBy(candidates, ({ weight, targetPages }) => -weight / (targetPages + 1));
    if (fullest) fullest.targetPages++;
  }

  removePage(least: LeastPages): void {
    const withSpare = this.budgets.filter((budget) => budget.targetPages > budget[least]);
    const withBlank = withSpare.filter(({ targetPages, maxPages }) => targetPages > maxPages);
    const candidates = withBlank.length > 0 ? withBlank : withSpare;
    const emptiest = minBy(candidates, ({ weight, targetPages }) => weight / (targetPages - 1));
    if (emptiest) emptiest.targetPages--;
  }
}

function groupsOf(budgets: readonly OpenBudget[]): BudgetGroup[] {
  const groups: BudgetGroup[] = [];
  for (const budget of budgets) {
    if (groups.at(-1)?.usesSpreads !== budget.config.useDoublePage) groups.push(new BudgetGroup());
    groups.at(-1)?.budgets.push(budget);
  }
  return groups;
}

/** A spread finds a left page if those before it leave the book on the side they started on. */
function startSpreadsOnLeftPages(groups: readonly BudgetGroup[], startRight: boolean): void {
  groups.forEach((group, index) => {
    const isAtOneEnd = (index === 0) !== (index === groups.length - 1);
    const remainder = startRight && isAtOneEnd ? 1 : 0;
    if (group.targetPages % 2 !== remainder) group.addPage();
  });
}

function shrinkTo(
  limit: number,
  groups: readonly BudgetGroup[],
  least: LeastPages = 'minPages',
): void {
  while (pagesOf(groups) > limit) {
    const shrinkable = groups.filter((group) => group.sparePages(least) >= 2);
    const group = minBy(shrinkable, (candidate) => candidate.weightPerPage(-2));
    if (!group) return;
    group.removePage(least);
    group.removePage(least);
  }
}

function growWhile(isUnfit: (pages: number) => boolean, groups: readonly BudgetGroup[]): void {
  while (isUnfit(pagesOf(groups))) {
    const growable = groups.filter(({ missingPages }) => missingPages >= 2);
    const group = minBy(growable, (candidate) => -candidate.weightPerPage(2));
    if (!group) return;
    group.addPage();
    group.addPage();
  }
}

/** Where pages stay empty anyway, one may stand at the end or before the next spread. */
function useEmptyPages(emptyPages: number, groups: readonly BudgetGroup[]): void {
  let left = emptyPages;
  for (const group of groups.toReversed()) {
    const usedPages = group === groups.at(-1) ? 1 : 2;
    if (group.missingPages <= 0 || left < usedPages) continue;
    group.addPage();
    left -= usedPages;
  }
}

function pagesOf(groups: readonly BudgetGroup[]): number {
  return sumBy(groups, ({ targetPages }) => targetPages);
}
