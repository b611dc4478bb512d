import { inject } from '@angular/core';
import type { SceneTool } from '@/canvas/scene/scene';
import { dropTool, type PageDrop } from '@/canvas/tools/drop-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ADD_IMAGE } from '@/ui/drag-drop/dnd-event';
import { AddPhotosAction } from '../actions/photos/add-photos-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePhotoGalleryQuery } from '../model/manual-mode-photo-gallery';
import type { BackgroundSelectionItem } from '../model/page-backgrounds/manual-mode-background-gallery-query';
import { BackgroundChoice } from './backgrounds/background-choice';

const source = AnalyticsEventSource.ADD_RESOURCES_PLUGIN;

/** What happens to things from the galleries that are dropped on a page, by the type of their data. */
type PageDrops = Readonly<Record<string, (drop: PageDrop) => void>>;

/** Takes what customers drag from the galleries. To be called where the scene is made. */
export function galleryDropTool(): SceneTool {
  const drops: PageDrops = { ...photoDrops(), ...backgroundDrops() };
  return dropTool({
    types: Object.keys(drops),
    onDrop: (drop) => drops[drop.data.type]?.(drop),
  });
}

function photoDrops(): PageDrops {
  const runner = inject(UserActionRunner);
  const addPhotosAction = inject(AddPhotosAction);
  const { selectedResources } = inject(ManualModePhotoGalleryQuery);
  return {
    [ADD_IMAGE]: (dropped) => {
      const args = { photoResources: selectedResources(), onlyReplace: false, dropped };
      void runner.run(addPhotosAction, { source }, args);
    },
  };
}

function backgroundDrops(): PageDrops {
  const choice = inject(BackgroundChoice);
  return {
    addBackground: ({ data }) =>
      void choice.apply(data.data as BackgroundSelectionItem, 'Full', source),
  };
}
