import { Image } from 'konva/lib/shapes/Image';
import { canMoveInFrame, movedInFrame } from '../../document/movable-picture';
import { canvasIcons } from '../../scene/canvas-icons';
import { overlayOf, passClicksOn } from '../../scene/overlay-layer';
import { followDrag } from '../follow-drag';
import type { PictureEdit } from './picture-edit';

/** Beside the icon there has to be room to drag the node itself. */
const SHORTEST_SIDE_IN_ICONS = 1.25;
const LONGEST_SIDE_IN_ICONS = 2;

/** Puts an icon on the picture by which customers drag it in its frame. */
export function moveByIcon(edit: PictureEdit, hint = ''): () => void {
  const { scene, group } = edit.sceneNode;
  const overlay = overlayOf(scene);
  const icon = new Image({ image: undefined, visible: false, draggable: true, name: 'move-icon' });
  const follow = () => {
    const { width, height } = group.getClientRect();
    const isLarge =
      Math.min(width, height) >= SHORTEST_SIDE_IN_ICONS * icon.width() &&
      Math.max(width, height) >= LONGEST_SIDE_IN_ICONS * icon.width();
    const picture = edit.picture();
    icon.visible(isLarge && !icon.isDragging() && Boolean(picture && canMoveInFrame(picture)));
    icon.position(
      group.getAbsoluteTransform().point({ x: group.width() / 2, y: group.height() / 2 }),
    );
  };
  void canvasIcons.moveImage().then(({ icon: image, size }) => {
    icon.setAttrs({ image, ...size, offsetX: size.width / 2, offsetY: size.height / 2 });
    overlay.batchDraw();
  });
  const { content } = scene.stage;
  icon.on('mouseenter', () => (content.title = hint));
  icon.on('mouseleave', () => (content.title = ''));
  passClicksOn(icon, scene);
  overlay.add(icon).on('beforeDraw', follow);
  followDrag(icon, () => startMove(edit));
  return () => {
    overlay.off('beforeDraw', follow);
    content.title = '';
    icon.destroy();
    overlay.batchDraw();
  };
}

function startMove(edit: PictureEdit) {
  const { group } = edit.sceneNode;
  const from = group.getRelativePointerPosition();
  const start = edit.picture();
  group.isTransformed = true;
  const rest = () => {
    group.isTransformed = false;
    group.requestDraw();
  };
  return {
    move() {
      const to = group.getRelativePointerPosition();
      if (!from || !to || !start) return;
      edit.show(movedInFrame(start, { x: to.x - from.x, y: to.y - from.y }));
    },
    end() {
      rest();
      void edit.keep();
    },
    giveUp() {
      rest();
      edit.giveUp();
    },
  };
}
