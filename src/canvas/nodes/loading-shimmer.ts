import { DestroyRef, effect, inject, type Signal } from '@angular/core';
import { Animation } from 'konva/lib/Animation';
import { Rect } from 'konva/lib/shapes/Rect';
import type { Size } from '@/core/geometry/geometry';
import type { SceneNode } from '../scene/scene-node';
import { themeColor } from '../scene/theme-color';

/** In milliseconds. */
const ROUND = 1000;

/** Lets a light run over a node as long as it loads. */
export function shimmerWhile(
  isLoading: Signal<boolean>,
  { group }: Pick<SceneNode, 'group'>,
): void {
  const rect = new Rect({ visible: false, listening: false });
  group.add(rect);
  const light = new Animation(({ time }) => {
    rect.setAttrs(shimmerAt((time % ROUND) / ROUND, group.size()));
  }, group.getLayer());
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  effect(() => {
    rect.visible(isLoading());
    if (isLoading() && !isStill) light.start();
    else light.stop();
    // Else the last light would stay over what has loaded meanwhile.
    group.requestDraw();
  });
  inject(DestroyRef).onDestroy(() => light.stop());
}

function shimmerAt(progress: number, { width, height }: Size) {
  const front = 0.2 + 0.8 * progress;
  const [ground, light] = [themeColor('--color-sand-soft'), themeColor('--color-surface')];
  return {
    width,
    height,
    fillLinearGradientStartPoint: { x: -0.3 * width, y: -0.3 * height },
    fillLinearGradientEndPoint: { x: 1.3 * width, y: 1.3 * height },
    fillLinearGradientColorStops: [front - 0.2, ground, front - 0.1, light, front, ground],
  };
}
