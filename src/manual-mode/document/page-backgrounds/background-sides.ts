import { computed, inject, Injectable } from '@angular/core';
import {
  isInnerPage,
  type PageAndArea,
  type PageOrHalf,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import { ManualModePageQuery } from '../page-query';
import type { PageBackgroundData } from './page-backgrounds';

/** Front and back of a cover are not told apart. */
function canHaveBackgroundAt({ page, userEditableArea }: PageAndArea, side: PageOrHalf): boolean {
  const hasRegion = regionForPosition(side, userEditableArea) !== undefined;
  return hasRegion && (side === 'Full' || isInnerPage(page));
}

/** Backgrounds are fitted to the parts that an inner page has. */
export function takesBackgrounds(
  page: PageAndArea,
  backgrounds: readonly PageBackgroundData[],
): boolean {
  return (
    isInnerPage(page.page) ||
    backgrounds.every(({ position = 'Full' }) => canHaveBackgroundAt(page, position))
  );
}

/** For which parts of the shown page customers can choose a background. */
@Injectable({ providedIn: 'root' })
export class ManualModeApplyBackgroundWithSideActionQuery {
  private readonly pageQuery = inject(ManualModePageQuery);

  readonly canExecuteLeft = this.canExecuteAt('Left');
  readonly canExecuteRight = this.canExecuteAt('Right');
  readonly canExecuteFull = this.canExecuteAt('Full');

  private canExecuteAt(side: PageOrHalf) {
    return computed(() => canHaveBackgroundAt(this.pageQuery.selectedPageAndArea(), side));
  }
}
