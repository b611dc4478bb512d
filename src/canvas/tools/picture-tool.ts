import { computed, effect, type Signal } from '@angular/core';
import { overlayOf } from '../scene/overlay-layer';
import type { SceneTool } from '../scene/scene';
import { moveByIcon } from './picture/moving-picture';
import { PictureEdit, type PictureEditOptions } from './picture/picture-edit';
import { zoomByPinch, zoomByWheel } from './picture/zooming-picture';

export interface PictureOptions extends PictureEditOptions {
  readonly selectedNodeIds: Signal<readonly string[]>;
  /** While the page is enlarged, the wheel is for the page. */
  readonly isPageZoomed: Signal<boolean>;
  /** Says at the icon what can be done there. */
  readonly hint?: string;
}

/** Lets customers move and zoom the picture of the one node that is selected, inside its frame. */
export function pictureTool(options: PictureOptions): SceneTool {
  return (scene) => {
    const selected = computed(() => {
      const [id, ...others] = options.selectedNodeIds();
      return id === undefined || others.length > 0 ? undefined : scene.sceneNodes().get(id);
    });
    effect((onCleanup) => {
      const sceneNode = selected();
      if (!sceneNode) return;
      const edit = new PictureEdit(sceneNode, options);
      const isPhoto = sceneNode.type === 'photo-resource';
      const stops = [
        moveByIcon(edit, options.hint),
        ...(isPhoto ? [zoomByPinch(edit), zoomByWheel(edit, options.isPageZoomed)] : []),
      ];
      onCleanup(() => {
        for (const stop of stops) stop();
        void edit.keep();
      });
    });
    effect(() => {
      const sceneNode = selected();
      // What can be moved shows an icon, also when its picture is known only later.
      if (sceneNode) options.pictureOf(sceneNode.node());
      overlayOf(scene).batchDraw();
    });
    return undefined;
  };
}
