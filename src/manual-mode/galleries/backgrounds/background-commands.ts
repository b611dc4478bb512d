import { inject, signal } from '@angular/core';
import { backgroundPlaces } from '../../commands/background-places';
import type { Command } from '../../commands/command';
import type { BackgroundSelectionItem } from '../../model/page-backgrounds/manual-mode-background-gallery-query';
import { BackgroundChoice } from './background-choice';

/** Ways to put something from a gallery behind pages. To be called in an injection context. */
export function backgroundCommands(
  chosen: () => BackgroundSelectionItem | undefined,
  isOffered = signal(true).asReadonly(),
): readonly Command[] {
  const choice = inject(BackgroundChoice);
  return backgroundPlaces({
    isOffered,
    apply(side, source) {
      const item = chosen();
      if (item) void choice.apply(item, side, source);
    },
    applyToAll(source) {
      const item = chosen();
      if (item) void choice.applyToAll(item, source);
    },
  });
}
