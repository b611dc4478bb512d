import { effect, linkedSignal, type Signal } from '@angular/core';
import { overlayOf } from '../scene/overlay-layer';
import type { SceneTool } from '../scene/scene';
import { moveByArrowKeys } from './transform/arrow-keys';
import { HandleFrame } from './transform/handle-frame';
import { moveByDrag } from './transform/moving';
import { resizeByHandle } from './transform/resizing';
import { SelectedNodes, type SelectedNodesOptions } from './transform/selected-nodes';
import { SelectionOutlines } from './transform/selection-outlines';
import { SnappingGuides, type SnappingOptions } from './transform/snapping-guides';
import { turnByHandle } from './transform/turning';

export interface TransformOptions extends SelectedNodesOptions {
  readonly snapping: SnappingOptions;
  /** What the page says about the lines to which dragged nodes were drawn. */
  readonly onSnapped: (messages: readonly string[]) => void;
  /** Else there are other controls beside the page, which handles would cover. */
  readonly isPageAlone: Signal<boolean>;
  /** In which the arrow keys move nodes. */
  readonly shortcutScope: string;
}

/** Lets customers move, resize and turn what is selected. */
export function transformTool(options: TransformOptions): SceneTool {
  return (scene) => {
    const guides = new SnappingGuides(scene, options.snapping);
    const selected = new SelectedNodes(scene, options);
    const overlay = overlayOf(scene);
    const roomForHandles = () => {
      const page = scene.sceneNodes().get(scene.shownNode()?.id ?? '');
      const canvas = { x: 0, y: 0, ...scene.size() };
      return (!options.isPageAlone() && page?.group.getClientRect()) || canvas;
    };
    moveByArrowKeys(selected, options.shortcutScope);
    /** Of several selected nodes only the one under the pointer has handles. */
    const withHandles = linkedSignal(() => selected.nodes().at(-1));
    effect((onCleanup) => {
      if (selected.nodes().length < 2) return;
      const outlines = new SelectionOutlines(selected.nodes());
      overlay.add(outlines);
      outlines.moveToBottom();
      overlay.batchDraw();
      onCleanup(() => outlines.destroy());
    });
    effect((onCleanup) => {
      const sceneNode = withHandles();
      if (!sceneNode) return;
      const frame = new HandleFrame(
        sceneNode,
        {
          canResize: selected.areMovable(),
          canTurn: selected.areRotatable(),
          isAlone: selected.nodes().length === 1,
        },
        roomForHandles,
      );
      for (const { side, shape } of frame.handles) {
        resizeByHandle(shape, side, sceneNode, selected, guides);
      }
      turnByHandle(frame.turnHandle, sceneNode, selected, guides);
      const follow = () => frame.follow();
      overlay.add(frame).on('beforeDraw', follow);
      overlay.batchDraw();
      onCleanup(() => {
        overlay.off('beforeDraw', follow);
        frame.destroy();
        overlay.batchDraw();
      });
    });
    return {
      kinds: options.kinds,
      join(sceneNode) {
        moveByDrag(sceneNode, selected, guides, options.onSnapped);
        sceneNode.group.on('mouseenter touchstart', () => {
          const isSelected = selected.nodes().includes(sceneNode);
          if (isSelected && !selected.isMoving()) withHandles.set(sceneNode);
        });
      },
    };
  };
}
