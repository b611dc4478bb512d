import { effect } from '@angular/core';
import type { SceneNode } from '../../scene/scene-node';
import { followDrag } from '../follow-drag';
import { keepsSelection, type PointerEvent } from '../pointer-event';
import { boxAroundAll, movedBy } from './placement';
import { pointerAround, type SelectedNodes } from './selected-nodes';
import type { SnappingGuides } from './snapping-guides';

/** In pixels. A finger that taps is never quite still. */
const DRAG_BEGINS_AFTER = { finger: 8, mouse: 3 };

/**
 * Lets customers drag a selected node, and with it all that is selected. What they pull at is
 * selected; only an enlarged page follows their fingers there.
 */
export function moveByDrag(
  sceneNode: SceneNode,
  selected: SelectedNodes,
  guides: SnappingGuides,
  onSnapped: (messages: readonly string[]) => void,
): void {
  const { group } = sceneNode;
  const { stage } = sceneNode.scene;
  const isSelected = () => selected.nodes().includes(sceneNode);
  const allowDrag = () => void group.draggable(selected.areMovable() && isSelected());
  group.on('mousedown touchstart', ({ type, evt }: PointerEvent) => {
    const isFinger = type === 'touchstart';
    group.dragDistance(isFinger ? DRAG_BEGINS_AFTER.finger : DRAG_BEGINS_AFTER.mouse);
    const movesPage = isFinger && stage.draggable();
    if (isSelected() || movesPage || !selected.canSelect(sceneNode, keepsSelection(evt))) return;
    group.draggable(true);
    addEventListener('pointerup', allowDrag, { capture: true, once: true });
  });
  effect(allowDrag);
  followDrag(group, ({ evt }) => {
    if (!isSelected()) selected.select(sceneNode, keepsSelection(evt));
    // A finger may turn out to be the first of two, which mean the page.
    if (!('touches' in evt)) selected.tellSelection();
    const from = pointerAround(sceneNode);
    const box = boxAroundAll(selected.begin());
    return {
      move() {
        const to = pointerAround(sceneNode);
        const centerX = box.centerX + to.x - from.x;
        const centerY = box.centerY + to.y - from.y;
        const snapped = guides.snap(selected.nodes(), { ...box, centerX, centerY });
        const way = { x: snapped.centerX - box.centerX, y: snapped.centerY - box.centerY };
        selected.show((start) => movedBy(start, way));
      },
      end() {
        onSnapped(guides.messages());
        guides.clear();
        selected.tellSelection();
        void selected.end();
      },
      giveUp() {
        guides.clear();
        selected.giveUp();
      },
    };
  });
}
