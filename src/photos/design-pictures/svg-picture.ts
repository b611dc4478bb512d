import { loadImageElement } from '@/core/dom/images';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { blobToDataUrl } from '@/core/util/blobs';

/** Loads an SVG that can be drawn at the given size, in other colours if there are any. */
export async function loadSvgPicture(
  address: string,
  size: Size,
  colors: readonly string[],
): Promise<HTMLImageElement> {
  if (colors.length === 0 && !needsOwnSize()) return loadImageElement(address);
  const svg = await fetchSvg(address);
  if (colors.length > 0) svg.append(colorRules(svg.ownerDocument, colors));
  if (needsOwnSize()) svgFitSize(svg, size);
  const text = new XMLSerializer().serializeToString(svg);
  return loadImageElement(await blobToDataUrl(new Blob([text], { type: 'image/svg+xml' })));
}

/** Gives the SVG the smallest size of its own shape that covers the target. */
export function svgFitSize(svg: Element, target: Size): void {
  const [width = 0, height = 0] = ['width', 'height'].map((name) =>
    parseInt(svg.getAttribute(name) ?? '', 10),
  );
  if (!(width > 0 && height > 0)) return;
  const fitted = new AspectRatio({ width, height }).objectFitCover(target);
  svg.setAttribute('width', String(fitted.width));
  svg.setAttribute('height', String(fitted.height));
}

/** Firefox draws an SVG on a canvas only at the size that it names itself. */
function needsOwnSize(): boolean {
  return navigator.userAgent.includes('Firefox');
}

async function fetchSvg(address: string): Promise<Element> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`failed to load SVG ${answer.status} ${answer.statusText}`);
  const text = await answer.text();
  return new DOMParser().parseFromString(text, 'image/svg+xml').documentElement;
}

/** What can be recoloured carries the class of its colour, counted from 1. */
function colorRules(owner: Document, colors: readonly string[]): Element {
  const style = owner.createElementNS('http://www.w3.org/2000/svg', 'style');
  style.textContent = colors
    .map((color, index) => `.lv-color-${index + 1}{fill:${color}} `)
    .join('');
  return style;
}
