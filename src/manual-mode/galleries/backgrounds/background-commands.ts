import { computed, inject, signal } from '@angular/core';
import type { PageSide } from '@/canvas/document/page-nodes';
import { IconAddBackground, IconBackground } from '@/ui/icons/design-icons';
import { ApplyToAllPageBackgroundAction } from '../../actions/backgrounds/all-pages-background-actions';
import { type Command, type CommandLook, plainCommand } from '../../commands/command';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import { ManualModeApplyBackgroundWithSideActionQuery } from '../../model/page-backgrounds/background-sides';
import type { BackgroundSelectionItem } from '../../model/page-backgrounds/manual-mode-background-gallery-query';
import { BackgroundChoice } from './background-choice';

/** Ways to put something from a gallery behind pages. To be called in an injection context. */
export function backgroundCommands(
  chosen: () => BackgroundSelectionItem | undefined,
  isOffered = signal(true).asReadonly(),
): readonly Command[] {
  const choice = inject(BackgroundChoice);
  const sides = inject(ManualModeApplyBackgroundWithSideActionQuery);
  const isBook = inject(ManualModeQuery).isPhotobookProduct;
  const { hasMultiplePages } = inject(ManualModePageQuery);
  const isOfferedInBook = computed(() => isOffered() && isBook());

  const behind = (side: PageSide, look: Omit<CommandLook, 'icon'>) =>
    plainCommand({ icon: IconBackground, isOffered: isOfferedInBook, ...look }, (source) => {
      const item = chosen();
      if (item) void choice.apply(item, side, source);
    });
  const behindAll = plainCommand(
    {
      icon: IconAddBackground,
      text: () =>
        isBook()
          ? 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL'
          : 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL_NON_BOOK',
      isOffered: computed(() => isOffered() && (isBook() || hasMultiplePages())),
      canRun: inject(ApplyToAllPageBackgroundAction).canExecute,
    },
    (source) => {
      const item = chosen();
      if (item) void choice.applyToAll(item, source);
    },
  );
  return [
    behind('Full', {
      text: () =>
        isBook() ? 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_FULL' : 'MANUAL_MODE.BACKGROUND.APPLY',
      isOffered,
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
    behindAll,
  ];
}
