import { computed, inject, type Signal } from '@angular/core';
import type { PageSide } from '@/canvas/document/page-nodes';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { IconAddBackground, IconBackground } from '@/ui/icons/design-icons';
import { ApplyToAllPageBackgroundAction } from '../actions/backgrounds/all-pages-background-actions';
import { ManualModePageQuery } from '../model/manual-mode-page-query';
import { ManualModeQuery } from '../model/manual-mode-query';
import { ManualModeApplyBackgroundWithSideActionQuery } from '../model/page-backgrounds/background-sides';
import { type Command, type CommandLook, plainCommand } from './command';

export interface BackgroundPlaces {
  readonly isOffered: Signal<boolean>;
  /** Where it is already. */
  readonly currentSide?: Signal<PageSide | undefined>;
  readonly apply: (side: PageSide, source: AnalyticsEventSource) => void;
  readonly applyToAll: (source: AnalyticsEventSource) => void;
}

/** Where something can come to lie behind the pages. To be called in an injection context. */
export function backgroundPlaces({
  isOffered,
  currentSide,
  apply,
  applyToAll,
}: BackgroundPlaces): readonly Command[] {
  const sides = inject(ManualModeApplyBackgroundWithSideActionQuery);
  const isBook = inject(ManualModeQuery).isPhotobookProduct;
  const { hasMultiplePages } = inject(ManualModePageQuery);

  const behind = (side: PageSide, look: Pick<CommandLook, 'text' | 'canRun'>) =>
    plainCommand(
      {
        icon: IconBackground,
        isOffered: computed(
          () => isOffered() && currentSide?.() !== side && (side === 'Full' || isBook()),
        ),
        ...look,
      },
      (source) => apply(side, source),
    );
  return [
    behind('Full', {
      text: () =>
        isBook() ? 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_FULL' : 'MANUAL_MODE.BACKGROUND.APPLY',
      canRun: sides.canExecuteFull,
    }),
    behind('Left', {
      text: 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_LEFT',
      canRun: sides.canExecuteLeft,
    }),
    behind('Right', {
      text: 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_RIGHT',
      canRun: sides.canExecuteRight,
    }),
    plainCommand(
      {
        icon: IconAddBackground,
        text: () =>
          isBook()
            ? 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL'
            : 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL_NON_BOOK',
        isOffered: computed(() => isOffered() && (isBook() || hasMultiplePages())),
        canRun: inject(ApplyToAllPageBackgroundAction).canExecute,
      },
      applyToAll,
    ),
  ];
}
