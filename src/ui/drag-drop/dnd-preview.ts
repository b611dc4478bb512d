import type { EmbeddedViewRef } from '@angular/core';
import { ElementResizeListener } from '@/core/dom/element-size';

type PreviewView = Pick<EmbeddedViewRef<unknown>, 'rootNodes' | 'detectChanges' | 'destroy'>;

interface ShownPreview {
  readonly element: HTMLElement;
  readonly view: PreviewView;
  dimensions: { readonly width: number; readonly height: number };
}

/** The picture that follows the pointer while something is dragged. */
export class DndPreview {
  private readonly resizeListener = new ElementResizeListener();
  private readonly scale: string;
  private shown: ShownPreview | undefined;

  constructor(
    private readonly createFn: () => PreviewView,
    scaleFactor = 1.2,
  ) {
    this.scale = `scale(${scaleFactor})`;
  }

  init(): void {
    const element = createPreviewElement(this.scale);
    const view = this.createFn();
    element.append(...(view.rootNodes as Node[]));
    document.body.append(element);
    view.detectChanges();
    const dimensions = { width: element.offsetWidth, height: element.offsetHeight };
    const shown: ShownPreview = { element, view, dimensions };
    this.resizeListener.onResize(element, (size) => (shown.dimensions = size));
    this.shown = shown;
  }

  /** Centres the preview on a point of the viewport. */
  move(x: number, y: number): void {
    if (!this.shown) return;
    const { element, dimensions } = this.shown;
    const left = x - dimensions.width / 2;
    const top = y - dimensions.height / 2;
    element.style.transform = `translate(${left}px, ${top}px) ${this.scale}`;
  }

  destroy(): void {
    if (!this.shown) return;
    const { element, view } = this.shown;
    this.shown = undefined;
    this.resizeListener.disconnect();
    element.remove();
    view.destroy();
  }
}

/** A copy of what is dragged, as large and with the pictures that are there already. */
export function previewOf(element: HTMLElement): DndPreview {
  const { width, height } = element.getBoundingClientRect();
  return new DndPreview(() => {
    const copy = element.cloneNode(true) as HTMLElement;
    Object.assign(copy.style, { width: `${width}px`, height: `${height}px` });
    return { rootNodes: [copy], detectChanges: () => {}, destroy: () => {} };
  });
}

/** Hit tests and drop targets see through it. */
function createPreviewElement(transform: string): HTMLElement {
  const element = document.createElement('div');
  element.id = 'dnd-preview';
  element.style.cssText = `
    position: fixed;
    top: 0;
    left: 0;
    z-index: var(--layer-toast);
    transform-origin: center;
    will-change: transform;
    pointer-events: none;
    touch-action: none;
    -webkit-user-select: none;
    user-select: none;
  `;
  element.style.transform = transform;
  return element;
}
