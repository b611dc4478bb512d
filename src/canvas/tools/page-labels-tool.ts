import { computed, effect, type Signal, untracked } from '@angular/core';
import { Shape } from 'konva/lib/Shape';
import type { PageData } from '../document/manual-mode-node';
import { isPageNode } from '../document/node-kinds';
import type { SceneTool } from '../scene/scene';
import { themeColor } from '../scene/theme-color';

export interface CanvasPageLabel {
  readonly content: string;
  readonly placement: 'left' | 'center' | 'right';
}

export interface PageLabelsOptions {
  /** Signals that are read here are followed. */
  readonly labelsOf: (page: PageData) => readonly CanvasPageLabel[];
  /** Where the page is bound, beside which its labels stand. Only books are. */
  readonly fold: Signal<'middle' | 'edge' | undefined>;
}

/** In pixels of the screen, at every zoom. */
const FONT_SIZE = 12;
const GAP = 4;
/** In millimetres, but never so little that two labels read as one. */
const FROM_FOLD = 3;
const FEWEST_PIXELS_FROM_FOLD = 8;

/** Names the pages above them. */
export function pageLabelsTool({ labelsOf, fold }: PageLabelsOptions): SceneTool {
  return () => ({
    kinds: ['page'],
    join(sceneNode) {
      const { group, node } = sceneNode;
      const labels = computed(() => {
        const page = node();
        return isPageNode(page) ? labelsOf(page.custom) : [];
      });
      const draw = (context: CanvasRenderingContext2D) => {
        const { a, b } = context.getTransform();
        const pixel = devicePixelRatio / Math.hypot(a, b);
        const distance = Math.max(FROM_FOLD, FEWEST_PIXELS_FROM_FOLD * pixel);
        for (const { content, placement } of labels()) {
          const place = placePageLabel(placement, group.width(), fold(), distance);
          drawLabel(context, content, pixel, place);
        }
      };
      group.add(
        new Shape({
          listening: false,
          sceneFunc: ({ _context }) => untracked(() => draw(_context)),
        }),
      );
      effect(() => {
        labels();
        fold();
        sceneNode.requestDraw();
      });
    },
  });
}

function drawLabel(
  context: CanvasRenderingContext2D,
  text: string,
  pixel: number,
  { x, align }: TextPlace,
): void {
  context.font = `500 ${FONT_SIZE * pixel}px ${getComputedStyle(document.body).fontFamily}`;
  context.fillStyle = themeColor('--color-ink-soft');
  context.textAlign = align;
  context.fillText(text, x, -GAP * pixel);
}

interface TextPlace {
  readonly x: number;
  readonly align: CanvasTextAlign;
}

export function placePageLabel(
  placement: CanvasPageLabel['placement'],
  width: number,
  fold?: 'middle' | 'edge',
  distance = 0,
): TextPlace {
  if (placement === 'center') return { x: width / 2, align: 'center' };
  const isLeft = placement === 'left';
  if (!fold) return isLeft ? { x: 0, align: 'left' } : { x: width, align: 'right' };
  const innerEdge = isLeft ? width : 0;
  const x = fold === 'middle' ? width / 2 : innerEdge;
  return isLeft ? { x: x - distance, align: 'right' } : { x: x + distance, align: 'left' };
}
