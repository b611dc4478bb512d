import { computed, inject, type Signal, signal } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { IconAddBackground, IconBackground } from '@/ui/icons/design-icons';
import { ApplyToAllPageBackgroundAction } from '../actions/backgrounds/all-pages-background-actions';
import {
  BackgroundChoice,
  backgroundForAllPages,
  type BackgroundSource,
} from '../actions/backgrounds/background-choice';
import { ManualModeApplyBackgroundWithSideActionQuery } from '../document/page-backgrounds/background-sides';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { type Command, command, plainCommand } from './command';

/** Where something can come to lie behind the pages. To be called in an injection context. */
export function backgroundPlaces(
  chosen: Signal<BackgroundSource | undefined>,
  isOffered = signal(true).asReadonly(),
  forAllPages = backgroundForAllPages,
): readonly Command[] {
  const choice = inject(BackgroundChoice);
  const sides = inject(ManualModeApplyBackgroundWithSideActionQuery);
  const isBook = inject(ManualModeQuery).isPhotobookProduct;
  const { hasMultiplePages, isSelectedPageDoublePage } = inject(ManualModePageQuery);
  const canApplyToAll = inject(ApplyToAllPageBackgroundAction).canExecute;
  const currentSide = computed(() => {
    const source = chosen();
    return source && 'custom' in source ? source.custom.position : undefined;
  });
  const isSinglePage = computed(() => isBook() && !isSelectedPageDoublePage());

  const behind = (side: PageOrHalf, text: () => string, isThere: Signal<boolean>) =>
    plainCommand(
      {
        icon: IconBackground,
        text: () => (isSinglePage() ? 'MANUAL_MODE.BACKGROUND.APPLY' : text()),
        isOffered: computed(() => {
          const hasSide = isSinglePage() ? isThere() : side === 'Full' || isBook();
          return isOffered() && currentSide() !== side && hasSide;
        }),
        canRun: computed(() => chosen() !== undefined && isThere()),
      },
      (source) => {
        const background = chosen();
        if (background) void choice.apply(background, side, source);
      },
    );
  return [
    behind(
      'Full',
      () =>
        isBook() ? 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_FULL' : 'MANUAL_MODE.BACKGROUND.APPLY',
      sides.canExecuteFull,
    ),
    behind('Left', () => 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_LEFT', sides.canExecuteLeft),
    behind('Right', () => 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_RIGHT', sides.canExecuteRight),
    command(
      ApplyToAllPageBackgroundAction,
      {
        icon: IconAddBackground,
        text: () =>
          isBook()
            ? 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL'
            : 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL_NON_BOOK',
        isOffered: computed(() => isOffered() && (isBook() || hasMultiplePages())),
        canRun: computed(() => chosen() !== undefined && canApplyToAll()),
      },
      () => forAllPages(chosen()),
    ),
  ];
}
