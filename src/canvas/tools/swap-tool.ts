import { effect, type Signal } from '@angular/core';
import { Group } from 'konva/lib/Group';
import { Image } from 'konva/lib/shapes/Image';
import { Rect } from 'konva/lib/shapes/Rect';
import { canvasIcons } from '../scene/canvas-icons';
import type { SceneTool } from '../scene/scene';
import type { SceneNode } from '../scene/scene-node';
import { themeColor } from '../scene/theme-color';

export interface SwapOptions {
  /** The photo that waits for another one to change places with. */
  readonly swapNodeId: Signal<string | undefined>;
  readonly onSwap: (sourceNodeId: string, targetNodeId: string) => void;
  readonly onCancel: () => void;
}

const OPACITY = 0.3;
const HOVER_OPACITY = 0.5;

/** While a photo waits for another one, marks all others and lets customers click one of them. */
export function swapTool({ swapNodeId, onSwap, onCancel }: SwapOptions): SceneTool {
  return (scene) => ({
    kinds: ['photo-resource'],
    join(sceneNode) {
      const { group, id } = sceneNode;
      group.on('click tap', () => {
        const source = swapNodeId();
        if (source === id) onCancel();
        else if (source !== undefined) onSwap(source, id);
      });
      effect((onCleanup) => {
        const source = swapNodeId();
        if (source === undefined || source === id) return;
        // The icon keeps its size on screen.
        scene.view();
        const mark = markOn(sceneNode);
        group.add(mark);
        sceneNode.requestDraw();
        onCleanup(() => {
          mark.destroy();
          sceneNode.requestDraw();
        });
      });
    },
  });
}

function markOn(sceneNode: SceneNode): Group {
  const { width, height } = sceneNode.node().common.position;
  const cover = new Rect({ width, height, fill: themeColor('--color-primary'), opacity: OPACITY });
  const mark = new Group().add(cover);
  const lighten = (opacity: number) => {
    cover.opacity(opacity);
    sceneNode.requestDraw();
  };
  mark.on('mouseenter', () => lighten(HOVER_OPACITY));
  mark.on('mouseleave', () => lighten(OPACITY));
  void addIcon(mark, sceneNode);
  return mark;
}

async function addIcon(mark: Group, sceneNode: SceneNode): Promise<void> {
  const { icon, size } = await canvasIcons.swapImages();
  const { group } = sceneNode;
  const { x, y } = group.getAbsoluteScale();
  mark.add(
    new Image({
      image: icon,
      ...size,
      offset: { x: size.width / 2, y: size.height / 2 },
      position: { x: group.width() / 2, y: group.height() / 2 },
      scale: { x: 1 / x, y: 1 / y },
      rotation: -group.getAbsoluteRotation(),
    }),
  );
  sceneNode.requestDraw();
}
