import { computed, inject, Injectable } from '@angular/core';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { hasSingleElement } from '@/core/util/arrays';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { IconBackground, IconRemoveBackground } from '@/ui/icons/design-icons';
import { ApplyPhotoPageBackgroundAction } from '../actions/backgrounds/apply-background-actions';
import {
  backgroundForAllPages,
  type BackgroundSource,
} from '../actions/backgrounds/background-choice';
import { RemoveAction } from '../actions/clipboard/clipboard-actions';
import { isPageBackground } from '../document/page-backgrounds/page-backgrounds';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';
import { backgroundPlaces } from './background-places';
import { command, submenu } from './command';
import { SelectionCommands } from './selection-commands';

/** What customers do with the selected background, or with a photo that shall become one. */
@Injectable({ providedIn: 'root' })
export class BackgroundCommands {
  private readonly projectId = inject(ManualModeQuery).projectId;
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;
  private readonly galleryPhotos = inject(ProjectPhotosQuery).selectedResources;
  private readonly canUsePhotos = inject(ApplyPhotoPageBackgroundAction).canExecute;

  private readonly selected = computed(() => {
    const [first, ...others] = this.selectedNodes();
    if (!first || others.length > 0) return undefined;
    if (isPageBackground(first)) return first;
    return isFilledPhotoNode(first) && this.canUsePhotos() ? first : undefined;
  });
  readonly isBackgroundSelected = computed(() => {
    const node = this.selected();
    return node !== undefined && isPageBackground(node);
  });

  readonly background = submenu(
    { icon: IconBackground, text: 'MANUAL_MODE.CONTEXT_MENU.BACKGROUND' },
    [
      backgroundPlaces(
        this.selected,
        computed(() => this.selected() !== undefined),
        // The menu of a page speaks of all that lies behind it.
        (chosen) => (this.isBackgroundSelected() ? undefined : backgroundForAllPages(chosen)),
      ),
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

  private readonly photoBesidePage = computed(() => {
    const photos = this.galleryPhotos();
    if (!hasSingleElement(photos)) return undefined;
    const photo = photoResourceMapper.backendToAutomaticMode(photos[0], this.projectId());
    return { type: 'background-user-photo', photo } as const;
  });
  /** Where one is selected on the page and another one beside it, nobody knows which is meant. */
  private readonly selectedAnywhere = computed((): BackgroundSource | undefined => {
    const [node, photo] = [this.selected(), this.photoBesidePage()];
    return node && photo ? undefined : (node ?? photo);
  });
  readonly useAsBackground = submenu(
    {
      icon: IconBackground,
      text: 'MANUAL_MODE.ACTION.APPLY_AS_BACKGROUND',
      isOffered: this.canUsePhotos,
    },
    [backgroundPlaces(this.selectedAnywhere)],
  );
}
