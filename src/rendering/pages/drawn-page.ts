import { signal } from '@angular/core';
import type { Point, XywhRect } from '@/core/geometry/geometry';
import type { FoldShade } from './fold-shading';
import { overlap, type PagePart } from './page-part';

interface ColoredArea {
  readonly area: XywhRect;
  readonly color: string;
}

export interface PageLayers {
  readonly bounds: XywhRect;
  readonly under: readonly PagePart[];
  readonly backgrounds: readonly ColoredArea[];
  readonly pictures: readonly PagePart[];
  readonly over: readonly PagePart[];
  readonly folds: readonly FoldShade[];
  /** The corner of the page that has a text in raised print. */
  readonly raisedPrint: Point | undefined;
}

/** Paper is white, whatever the application looks like. */
const PAPER = '#ffffff';

/** A page as it will be printed. It holds pictures: free it when it is no longer seen. */
export class DrawnPage {
  private readonly parts: readonly PagePart[];
  private readonly changes = signal(0);
  /** Grows with every picture that has come, so that the page is drawn anew. At 0 there is none. */
  readonly version = this.changes.asReadonly();

  constructor(private readonly layers: PageLayers) {
    this.parts = [...layers.under, ...layers.pictures, ...layers.over];
  }

  get bounds(): XywhRect {
    return this.layers.bounds;
  }

  get folds(): readonly FoldShade[] {
    return this.layers.folds;
  }

  get raisedPrint(): Point | undefined {
    return this.layers.raisedPrint;
  }

  /** Loads all pictures in view at once, as sharp as a screen with so many pixels for each length. */
  async sharpen(zoom: number, view = this.bounds): Promise<void> {
    const visible = this.parts.filter(({ bounds }) => overlap(bounds, view));
    const sharpen = async (part: PagePart): Promise<void> => {
      await part.sharpen(zoom);
      this.changes.update((count) => count + 1);
    };
    await Promise.all(visible.map(sharpen));
  }

  /** In its own lengths, from the bottom to the top. */
  draw(context: CanvasRenderingContext2D, missingPhoto?: string): void {
    const { bounds, under, backgrounds, pictures, over } = this.layers;
    fill(context, bounds, PAPER);
    for (const part of under) part.draw(context);
    for (const { area, color } of backgrounds) fill(context, area, color);
    for (const part of [...pictures, ...over]) part.draw(context, missingPhoto);
  }

  free(): void {
    for (const part of this.parts) part.free();
    this.changes.set(0);
  }
}

function fill(context: CanvasRenderingContext2D, area: XywhRect, color: string): void {
  context.fillStyle = color;
  context.fillRect(area.x, area.y, area.width, area.height);
}
