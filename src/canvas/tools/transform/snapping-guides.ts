import { computed, DestroyRef, effect, inject, type Signal, signal } from '@angular/core';
import { Group } from 'konva/lib/Group';
import { Line } from 'konva/lib/shapes/Line';
import { isCtrlOrMetaPressed } from '@/core/dom/selection-mode';
import type { CenterRect } from '@/core/geometry/geometry';
import type { SnappingInfo, SnappingLine } from '@/products/catalogue/page-geometry';
import { overlayOf } from '../../scene/overlay-layer';
import type { Scene } from '../../scene/scene';
import type { SceneNode } from '../../scene/scene-node';
import { themeColor } from '../../scene/theme-color';
import { applySnapping } from '../snapping';
import { boxAround } from './placement';

export interface SnappingOptions {
  /** The nodes that are drawn to lines, and to each other. */
  readonly kinds: readonly string[];
  readonly snappingInfo: Signal<SnappingInfo | undefined>;
  readonly isEnabled: Signal<boolean>;
}

/** Beyond every page. */
const FAR = 6000;

/** Draws nodes to the lines of the page and to each other, and shows by which lines. */
export class SnappingGuides {
  private readonly isModifierHeld = followModifier();
  /** Customers who hold the modifier move freely for a while. */
  readonly isActive = computed(() => this.options.isEnabled() && !this.isModifierHeld());
  private readonly shown = new Group({ listening: false });
  private told: readonly string[] = [];

  constructor(
    private readonly scene: Scene,
    private readonly options: SnappingOptions,
  ) {
    overlayOf(scene).add(this.shown);
    effect(() => {
      if (!this.isActive()) this.clear();
    });
  }

  /** Where the box around these nodes belongs. With a handle, it is resized instead of moved. */
  snap(nodes: readonly SceneNode[], box: CenterRect, anchor?: string, rotation = 0): CenterRect {
    this.clear();
    const snappingInfo = this.options.snappingInfo();
    if (!snappingInfo || !this.isActive() || !nodes.every((node) => this.snaps(node))) return box;
    const neighbours = this.neighboursOf(nodes);
    const snapped = applySnapping({ box, anchor, rotation, snappingInfo, neighbours });
    this.told = snapped.messages;
    this.show(snapped.lines, nodes);
    return snapped.box;
  }

  /** What the page has to say about the lines that are shown. */
  messages(): readonly string[] {
    return this.told;
  }

  clear(): void {
    this.told = [];
    this.shown.destroyChildren();
    this.shown.getLayer()?.batchDraw();
  }

  private snaps({ type }: SceneNode): boolean {
    return this.options.kinds.includes(type);
  }

  private neighboursOf(nodes: readonly SceneNode[]): CenterRect[] {
    const parent = nodes[0]?.group.getParent();
    return [...this.scene.sceneNodes().values()]
      .filter((each) => this.snaps(each) && each.group.getParent() === parent)
      .filter((each) => !nodes.includes(each))
      .map((each) => boxAround(each.node().common));
  }

  private show(lines: readonly SnappingLine[], [node]: readonly SceneNode[]): void {
    const page = node?.group.getParent()?.getAbsoluteTransform();
    if (!page) return;
    for (const { orientation, position } of lines) {
      const ends = [-FAR, FAR].map((far) =>
        page.point(orientation === 'Vertical' ? { x: position, y: far } : { x: far, y: position }),
      );
      const points = ends.flatMap(({ x, y }) => [x, y]);
      this.shown.add(new Line({ points, stroke: themeColor('--color-accent'), strokeWidth: 1 }));
    }
  }
}

function followModifier(): Signal<boolean> {
  const isHeld = signal(false);
  const listening = new AbortController();
  const follow = (event: Event) =>
    isHeld.set(event instanceof KeyboardEvent && isCtrlOrMetaPressed(event));
  for (const type of ['keydown', 'keyup', 'blur']) {
    window.addEventListener(type, follow, { signal: listening.signal });
  }
  inject(DestroyRef).onDestroy(() => listening.abort());
  return isHeld;
}
