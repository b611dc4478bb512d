import { computed, inject, Injectable } from '@angular/core';
import {
  isBackgroundColorNode,
  isBackgroundImageNode,
  isFilledPhotoNode,
  isFramePhotoNode,
  isPhotoNode,
} from '@/canvas/document/node-kinds';
import type { PageSide } from '@/canvas/document/page-nodes';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { IconBackground, IconRemoveBackground } from '@/ui/icons/design-icons';
import { ApplyToAllPageBackgroundAction } from '../actions/backgrounds/all-pages-background-actions';
import {
  ApplyColorPageBackgroundAction,
  ApplyImagePageBackgroundAction,
  ApplyPhotoPageBackgroundAction,
} from '../actions/backgrounds/apply-background-actions';
import { RemoveAction } from '../actions/clipboard/clipboard-actions';
import { newPhotoData } from '../actions/photos/photo-nodes';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeSelectionQuery } from '../model/manual-mode-selection';
import { isPageBackground } from '../model/page-backgrounds/page-backgrounds';
import { backgroundPlaces } from './background-places';
import { command, submenu } from './command';
import { SelectionCommands } from './selection-commands';

/** What customers do with the selected background, or with a photo that shall become one. */
@Injectable({ providedIn: 'root' })
export class BackgroundCommands {
  private readonly runner = inject(UserActionRunner);
  private readonly applyColor = inject(ApplyColorPageBackgroundAction);
  private readonly applyImage = inject(ApplyImagePageBackgroundAction);
  private readonly applyPhoto = inject(ApplyPhotoPageBackgroundAction);
  private readonly applyToAll = inject(ApplyToAllPageBackgroundAction);
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;

  private readonly selected = computed(() => {
    const [first, ...others] = this.selectedNodes();
    return others.length === 0 ? first : undefined;
  });
  readonly isBackgroundSelected = computed(() => {
    const node = this.selected();
    return node !== undefined && isPageBackground(node);
  });
  private readonly canBecomeBackground = computed(() => {
    const node = this.selected();
    return node !== undefined && isFilledPhotoNode(node) && this.applyPhoto.canExecute();
  });

  readonly background = submenu(
    { icon: IconBackground, text: 'MANUAL_MODE.CONTEXT_MENU.BACKGROUND' },
    [
      backgroundPlaces({
        isOffered: computed(() => this.isBackgroundSelected() || this.canBecomeBackground()),
        currentSide: computed(() => {
          const node = this.selected();
          return node && isPageBackground(node) ? node.custom.position : undefined;
        }),
        apply: (side, source) => void this.apply(side, source),
        applyToAll: (source) => void this.runner.run(this.applyToAll, { source }, this.newForAll()),
      }),
      [
        command(RemoveAction, {
          icon: IconRemoveBackground,
          text: 'MANUAL_MODE.BACKGROUND.REMOVE',
          isOffered: this.isBackgroundSelected,
        }),
        inject(SelectionCommands).removeBackgroundFromAll,
      ],
    ],
  );

  private async apply(position: PageSide, source: AnalyticsEventSource): Promise<void> {
    const node = this.selected();
    if (!node) return;
    if (isPhotoNode(node)) {
      const args = { type: 'from-photo-node', photoNode: node, position } as const;
      await this.runner.run(this.applyPhoto, { source }, args);
    } else if (isBackgroundColorNode(node)) {
      const { color, opacity } = node.custom;
      await this.runner.run(this.applyColor, { source }, { color, opacity, position });
    } else if (isBackgroundImageNode(node)) {
      const { bundleId: backgroundBundleId, opacity } = node.custom;
      await this.runner.run(this.applyImage, { source }, { backgroundBundleId, opacity, position });
    }
  }

  /** Without any, all pages get the backgrounds of the shown one. */
  private newForAll() {
    const node = this.selected();
    if (!node || !isFramePhotoNode(node)) return undefined;
    const photo = newPhotoData(node.custom.projectPageResource.resourceId);
    return [{ ...photo, position: 'Full' as const }];
  }
}
