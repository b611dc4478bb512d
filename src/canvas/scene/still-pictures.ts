import { type Canvas, SceneCanvas } from 'konva/lib/Canvas';
import type { Group } from 'konva/lib/Group';
import type { Shape } from 'konva/lib/Shape';

type Child = Group | Shape;
type Part = Child | SceneCanvas;

/** Each picture is as large as the canvas; with more of them drawing all shapes costs less. */
const MOST_PICTURES = 3;

/**
 * Pictures of those children of a group that lie still while others are moved. To draw hundreds of
 * photos anew with every frame would be too slow.
 */
export class StillPictures {
  private parts: readonly Part[] = [];
  private madeFor = '';

  /** Answers whether it drew the children, in their order. */
  draw(group: Group, canvas: Canvas, moving: readonly Child[]): boolean {
    const wanted = moving.length ? stateOf(group, canvas, moving) : '';
    if (wanted !== this.madeFor) {
      this.forget();
      this.parts = wanted ? partsOf(group.children, moving, canvas) : [];
      this.madeFor = wanted;
    }
    for (const part of this.parts) drawPart(part, canvas);
    return this.parts.length > 0;
  }

  forget(): void {
    for (const part of this.parts) {
      // Frees the memory at once; some web views keep little for canvases.
      if (part instanceof SceneCanvas) part.setSize(0, 0);
    }
    this.parts = [];
    this.madeFor = '';
  }
}

/** What the pictures depend on, beside the looks of the children. */
function stateOf(group: Group, { width, height }: Canvas, moving: readonly Child[]): string {
  const place = group.getAbsoluteTransform().getMatrix();
  const ids = moving.map((child) => child._id);
  return [ids, place, width, height, group.children.length].join(';');
}

/** Nothing when there would be too many pictures. */
function partsOf(children: readonly Child[], moving: readonly Child[], canvas: Canvas): Part[] {
  const movingChildren = new Set(moving);
  const isStill = (run: readonly Child[]) => !run.some((child) => movingChildren.has(child));
  const runs: Child[][] = [];
  for (const child of children) {
    const last = runs.at(-1);
    if (last && isStill([child]) && isStill(last.slice(0, 1))) last.push(child);
    else runs.push([child]);
  }
  if (runs.filter(isStill).length > MOST_PICTURES) return [];
  return runs.flatMap<Part>((run) => (isStill(run) ? pictureOf(run, canvas) : run));
}

function pictureOf(children: readonly Child[], canvas: Canvas): SceneCanvas {
  const { _logicalWidth: width, _logicalHeight: height, pixelRatio } = canvas;
  const picture = new SceneCanvas({ width, height, pixelRatio });
  for (const child of children) child.drawScene(picture);
  return picture;
}

function drawPart(part: Part, canvas: Canvas): void {
  if (!(part instanceof SceneCanvas)) part.drawScene(canvas as SceneCanvas);
  else {
    const { _canvas, width, height, pixelRatio } = part;
    canvas.getContext().drawImage(_canvas, 0, 0, width / pixelRatio, height / pixelRatio);
  }
}
