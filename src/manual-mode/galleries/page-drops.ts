import { inject } from '@angular/core';
import type { SceneTool } from '@/canvas/scene/scene';
import { dropTool, type PageDrop } from '@/canvas/tools/drop-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { ADD_IMAGE } from '@/ui/drag-drop/dnd-event';
import { BackgroundChoice } from '../actions/backgrounds/background-choice';
import { borderStyleFromTile } from '../actions/borders/border-change';
import { PhotoBorderStyleAction } from '../actions/borders/photo-border-style-action';
import { AddClipartsAction } from '../actions/cliparts/clipart-actions';
import { AddPhotosAction } from '../actions/photos/add-photos-action';
import { AddPlaceholderAction } from '../actions/photos/add-placeholder-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ProjectPhotosQuery } from '../document/project-photos';
import type { BackgroundSelectionItem } from '../offered-designs/backgrounds';
import type { BorderTile } from '../offered-designs/borders';
import { ManualModeClipartGalleryQuery } from '../offered-designs/cliparts';
import { ApplyPageLayoutAction } from '../page-layouts/apply-page-layout-action';
import type { PageDesign } from '../page-layouts/page-design';

const source = AnalyticsEventSource.ADD_RESOURCES_PLUGIN;
/** What is known of a choice from a gallery, however it comes to the page. */
const FROM_GALLERY = { source: AnalyticsEventSource.SIDEBAR };

/** What happens to things from the galleries that are dropped on a page, by the type of their data. */
type PageDrops = Readonly<Record<string, (drop: PageDrop) => void>>;

/** Takes what customers drag from the galleries. To be called where the scene is made. */
export function galleryDropTool(): SceneTool {
  const drops: PageDrops = {
    ...photoDrops(),
    ...backgroundDrops(),
    ...clipartDrops(),
    ...borderDrops(),
    ...layoutDrops(),
  };
  return dropTool({
    types: Object.keys(drops),
    onDrop: (drop) => drops[drop.data.type]?.(drop),
  });
}

function photoDrops(): PageDrops {
  const runner = inject(UserActionRunner);
  const addPhotosAction = inject(AddPhotosAction);
  const { selectedResources } = inject(ProjectPhotosQuery);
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

/** Of several selected cliparts, one brings the others. */
function clipartDrops(): PageDrops {
  const runner = inject(UserActionRunner);
  const addClipartsAction = inject(AddClipartsAction);
  const { selectedCliparts } = inject(ManualModeClipartGalleryQuery);
  return {
    addClipart: ({ data, position }) => {
      const dropped = data.data as OnDemandClipartBundle;
      const selected = selectedCliparts();
      const isSelected = selected.some(({ bundleId }) => bundleId === dropped.bundleId);
      const clipartBundles = isSelected ? selected : [dropped];
      void runner.run(addClipartsAction, { source }, { clipartBundles, position });
    },
  };
}

function borderDrops(): PageDrops {
  const runner = inject(UserActionRunner);
  const borderAction = inject(PhotoBorderStyleAction);
  const addPlaceholderAction = inject(AddPlaceholderAction);
  return {
    addBorder: ({ data, position, frame }) => {
      const referenceTile = data.data as BorderTile;
      if (frame) {
        const photoResourceIds = [frame.id];
        const change = { type: 'NODES_BASED_ON_TILE', photoResourceIds, referenceTile } as const;
        void runner.run(borderAction, FROM_GALLERY, change);
      } else {
        const borderStyle = borderStyleFromTile(referenceTile);
        void runner.run(addPlaceholderAction, { source }, { position, borderStyle });
      }
    },
  };
}

function layoutDrops(): PageDrops {
  const runner = inject(UserActionRunner);
  const applyAction = inject(ApplyPageLayoutAction);
  return {
    addPageLayout: ({ data }) => {
      const layout = data.data as PageDesign;
      void runner.run(applyAction, FROM_GALLERY, { layout, layoutDistinction: 'Full' });
    },
  };
}
