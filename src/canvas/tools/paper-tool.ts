import { effect } from '@angular/core';
import { Rect } from 'konva/lib/shapes/Rect';
import type { SceneTool } from '../scene/scene';

/** Shows how large a page is that has no background. */
export const paperTool: SceneTool = () => ({
  kinds: ['page'],
  join({ group, node }) {
    const paper = new Rect({ fill: '#ffffff', listening: false });
    group.add(paper);
    paper.moveToBottom();
    effect(() => {
      const { width, height } = node().common.position;
      paper.size({ width, height });
    });
  },
});
