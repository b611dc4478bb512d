import {
  afterNextRender,
  DestroyRef,
  effect,
  inject,
  Injector,
  type Signal,
  signal,
  untracked,
} from '@angular/core';
import { DD } from 'konva/lib/DragAndDrop';
import { clamp, distance, type Point } from '@/core/geometry/geometry';
import { boundsOf } from '@/core/geometry/polygon';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import { followGestures } from '@/ui/gestures/gestures';
import type { ScrollSurface } from '../scene/manual-mode-canvas';
import type { Scene, SceneTool } from '../scene/scene';

export interface PageZoom {
  /** 1 shows the whole page. */
  readonly level: number;
  /**
   * What is zoomed on the canvas itself stays under the pointer, all else in the middle or where the
   * focused nodes are.
   */
  readonly source: 'internal' | 'external';
  /** Where the pointer was, seen from the canvas. */
  readonly position?: Point | undefined;
}

export interface ZoomOptions {
  readonly surface: ScrollSurface;
  readonly zoom: Signal<PageZoom>;
  /** While two fingers do something else, the page stays as it is. */
  readonly isPinchAllowed: Signal<boolean>;
  /** Nodes that a zoom from outside leads to, and does not take from the customer. */
  readonly focusedNodeIds?: Signal<readonly string[]>;
  /** The page is only zoomed when this changes `zoom`. */
  readonly onZoom: (zoom: PageZoom) => void;
  readonly onScroll: () => void;
}

const WHEEL_STEP = 0.5;
/** What one notch of a mouse wheel reports at least. A trackpad sends many smaller ones. */
const WHEEL_NOTCH = 100;

/** Enlarges the page by wheel and pinch. Then it can be scrolled, and moved beside what is selected. */
export function zoomTool({
  surface,
  zoom,
  isPinchAllowed,
  focusedNodeIds = signal([]),
  ...heard
}: ZoomOptions): SceneTool {
  return (scene) => {
    const { stage } = scene;
    const zoomTo = (level: number, pointer: Point) => {
      const { x, y } = stage.container().getBoundingClientRect();
      const position = { x: pointer.x - x, y: pointer.y - y };
      heard.onZoom({ level: clamp(level, 1, MAX_ZOOM_LEVEL), source: 'internal', position });
    };
    const stopFollowing = followGestures(stage.container(), {
      ...pinchOf(scene, isPinchAllowed, zoomTo),
      wheel: (deltaY, pointer) => {
        const step = WHEEL_STEP * clamp(deltaY / WHEEL_NOTCH, -1, 1);
        zoomTo(stage.scaleX() - step, pointer);
      },
    });
    const isKept = keepMiddle(scene, surface);
    let focused: Point | undefined;
    const stopScrolling = followScroll(scene, surface, () => {
      if (!isKept() && !isScrolledTo(surface, focused)) heard.onScroll();
    });
    inject(DestroyRef).onDestroy(() => {
      stopFollowing();
      stopScrolling();
    });
    effect(() => {
      const wanted = zoom();
      untracked(() => {
        const position =
          wanted.source === 'external' ? centerOf(scene, focusedNodeIds()) : wanted.position;
        applyZoom(scene, surface, { ...wanted, position });
        focused = wanted.source === 'external' ? scrollOf(surface) : undefined;
      });
    });
    return undefined;
  };
}

function pinchOf(
  { stage }: Scene,
  isAllowed: Signal<boolean>,
  zoomTo: (level: number, pointer: Point) => void,
) {
  let start: { readonly level: number; readonly center: Point } | undefined;
  return {
    pinchStart(center: Point): void {
      stage.stopDrag();
      // What the first finger has only touched would follow it when the other one is lifted.
      if (!DD.isDragging) DD.node?.stopDrag();
      // Else the nodes would take the last finger that is lifted for a tap.
      for (const { id } of stage.getPointersPositions()) stage._cancelClick(id);
      start = isAllowed() ? { level: stage.scaleX(), center } : undefined;
    },
    pinch({ scale }: { readonly scale: number }): void {
      if (start) zoomTo(start.level * scale, start.center);
    },
  };
}

/** The stage lies where the surface is scrolled to, and scrolls it when it is dragged itself. */
function followScroll(scene: Scene, { scrollContainer }: ScrollSurface, onScroll: () => void) {
  const { stage } = scene;
  stage.dragBoundFunc(({ x, y }) => {
    scrollContainer.scrollTo(-x, -y);
    placeStage(scene, scrollContainer);
    return stage.position();
  });
  const listening = new AbortController();
  const follow = () => {
    placeStage(scene, scrollContainer);
    onScroll();
  };
  scrollContainer.addEventListener('scroll', follow, { signal: listening.signal });
  return () => listening.abort();
}

function centerOf({ sceneNodes }: Scene, ids: readonly string[]): Point | undefined {
  const corners = ids.flatMap((id) => {
    const box = sceneNodes().get(id)?.group.getClientRect();
    return box ? [box, { x: box.x + box.width, y: box.y + box.height }] : [];
  });
  if (corners.length === 0) return undefined;
  const { min, max } = boundsOf(corners);
  return { x: (min.x + max.x) / 2, y: (min.y + max.y) / 2 };
}

const scrollOf = ({ scrollContainer }: ScrollSurface): Point => ({
  x: scrollContainer.scrollLeft,
  y: scrollContainer.scrollTop,
});

const isScrolledTo = (surface: ScrollSurface, place: Point | undefined): boolean =>
  place !== undefined && distance(scrollOf(surface), place) === 0;

function applyZoom(scene: Scene, surface: ScrollSurface, { level, position }: PageZoom) {
  const { stage } = scene;
  // The browser tells of scrolling only with its next frame.
  placeStage(scene, surface.scrollContainer);
  const fixed = position ?? middleOf(stage);
  const point = stage.getAbsoluteTransform().copy().invert().point(fixed);
  showPointAt(scene, surface, { level, point, place: fixed });
}

/**
 * On a canvas of another size the page is fitted anew. What was in the middle of it stays there.
 * Answers whether the surface lies where it was scrolled to for that.
 */
function keepMiddle(scene: Scene, surface: ScrollSurface): () => boolean {
  const { stage, layer } = scene;
  const injector = inject(Injector);
  let fittedSize = scene.size();
  let middle: Point = { x: 0, y: 0 };
  let scrolledTo: Point | undefined;
  layer.on('draw', () => {
    if (scene.size() !== fittedSize) return;
    middle = layer.getAbsoluteTransform().copy().invert().point(middleOf(stage));
  });
  const keep = () => {
    // A canvas that is hidden for a while.
    if (stage.width() === 0) return;
    fittedSize = scene.size();
    const point = layer.getTransform().point(middle);
    showPointAt(scene, surface, { level: stage.scaleX(), point, place: middleOf(stage) });
    scrolledTo = scrollOf(surface);
  };
  effect(() => {
    if (scene.size() !== fittedSize) afterNextRender({ write: keep }, { injector });
  });
  return () => {
    const { clientWidth: width, clientHeight: height } = stage.container();
    // The browser may scroll before it tells of the new size.
    if (width !== fittedSize.width || height !== fittedSize.height) return true;
    return isScrolledTo(surface, scrolledTo);
  };
}

function middleOf(stage: Scene['stage']): Point {
  return { x: stage.width() / 2, y: stage.height() / 2 };
}

interface PointOnCanvas {
  readonly level: number;
  /** On the stage, as it is without a zoom. */
  readonly point: Point;
  readonly place: Point;
}

function showPointAt(
  scene: Scene,
  { scrollContainer, expandableContainer }: ScrollSurface,
  { level, point, place }: PointOnCanvas,
): void {
  const { stage } = scene;
  const { width, height } = stage.size();
  const left = clamp(point.x * level - place.x, 0, width * (level - 1));
  const top = clamp(point.y * level - place.y, 0, height * (level - 1));
  expandableContainer.style.width = `${width * level}px`;
  expandableContainer.style.height = `${height * level}px`;
  stage
    .scale({ x: level, y: level })
    .position({ x: -left, y: -top })
    .draggable(level > 1);
  scrollContainer.scrollTo(left, top);
  placeStage(scene, scrollContainer);
}

/** Browsers scroll by whole pixels only. With every step of a zoom the rest would add up. */
function placeStage(scene: Scene, { scrollLeft, scrollTop }: HTMLElement): void {
  const { stage } = scene;
  const isThere = distance(stage.position(), { x: -scrollLeft, y: -scrollTop }) < 1;
  if (!isThere) stage.position({ x: -scrollLeft, y: -scrollTop });
  scene.layer.batchDraw();
  scene.viewMoves();
}
