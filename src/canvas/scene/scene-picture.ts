import {
  createEnvironmentInjector,
  type EnvironmentInjector,
  runInInjectionContext,
} from '@angular/core';
import { Konva } from 'konva/lib/Global';
import { raceWithTimeout } from '@/core/async/timing';
import { get2dContext } from '@/core/dom/canvas';
import type { Size } from '@/core/geometry/geometry';
import { Scene, type SceneConfig } from './scene';
import type { AnyNode } from './scene-node';

export interface RenderedImage extends Size {
  readonly dataURL: string;
  readonly mimeType: string;
}

export interface PictureOptions {
  /** In pixels of the picture. */
  readonly size: Size;
  readonly mimeType?: string;
  readonly background?: string;
  /** Fails where not all of it can be loaded in so many milliseconds. */
  readonly completeWithin?: number;
}

const USUAL_WIDTH = 500;

/** The size of a picture that shows all of a node. */
export function exportSizeFor(node: AnyNode | undefined, width = USUAL_WIDTH): Size {
  const { position } = node?.common ?? { position: { width: 1, height: 1 } };
  return { width, height: Math.round((width / position.width) * position.height) };
}

/** Draws a scene that nobody sees, as soon as all of it is loaded. */
export async function renderStateToImage(
  parent: EnvironmentInjector,
  config: Omit<SceneConfig, 'container'>,
  { size, mimeType = 'image/jpeg', background = 'white', completeWithin }: PictureOptions,
): Promise<RenderedImage> {
  const injector = createEnvironmentInjector([], parent);
  try {
    const scene = runInInjectionContext(injector, () => new Scene(config));
    scene.resize(stageSizeFor(size));
    const drawn = scene.whenComplete();
    if (completeWithin === undefined) await drawn;
    else if (!(await raceWithTimeout(completeWithin, drawn))) throw new Error('A part is missing');
    const canvas = flatten(scene, size, background);
    return { ...size, mimeType, dataURL: canvas.toDataURL(mimeType) };
  } finally {
    injector.destroy();
  }
}

/**
 * Pictures are loaded for the screen, which has more pixels than the stage has units. Canvases drop
 * what is no whole pixel, even the last one of 799.999.
 */
function stageSizeFor({ width, height }: Size): Size {
  const toUnits = (pixels: number) => (pixels + 0.01) / Konva.pixelRatio;
  return { width: toUnits(width), height: toUnits(height) };
}

export async function pictureBytes({ dataURL }: RenderedImage): Promise<Uint8Array<ArrayBuffer>> {
  const picture = await fetch(dataURL);
  return new Uint8Array(await picture.arrayBuffer());
}

function flatten({ stage }: Scene, { width, height }: Size, background: string): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = get2dContext(canvas);
  context.fillStyle = background;
  context.fillRect(0, 0, width, height);
  context.drawImage(stage.toCanvas({ pixelRatio: Konva.pixelRatio }), 0, 0);
  return canvas;
}
