import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { ElementResizeListener } from '@/core/dom/element-size';

/** How much of the cut element is at least seen, and how much is not, in px. */
const SEEN = 16;
const HIDDEN = 16;

interface Extent {
  readonly left: number;
  readonly right: number;
}

/** The gap between the elements of a row at which one of them reaches over the row's end. */
export function gapThatCutsOff(elements: readonly Extent[], end: number, gap: number): number {
  const next = elements.findIndex(({ right }) => right > end);
  const cut = elements[next];
  if (!cut) return gap;
  const isSeen = end - cut.left >= SEEN;
  if (isSeen && cut.right - end >= HIDDEN) return gap;
  const moved = isSeen ? cut : elements[next - 1];
  if (!moved || next < 2) return gap;
  return gap + (end + HIDDEN - moved.right) / (next - 1);
}

/** A row that scrolls sideways ends with half an element, so that customers see that it goes on. */
@Directive({ selector: '[lvDesignerForceLastElementCutoff]' })
export class CutOffLastElement {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const listener = new ElementResizeListener();
    listener.onResize(this.element, () => this.arrange());
    inject(DestroyRef).onDestroy(() => listener.disconnect());
  }

  private arrange(): void {
    const { element } = this;
    element.style.columnGap = '';
    const gap = parseFloat(getComputedStyle(element).columnGap) || 0;
    const start = element.scrollLeft;
    const elements = Array.from(element.children, (child) => {
      const { left, right } = child.getBoundingClientRect();
      return { left: left + start, right: right + start };
    });
    const wanted = gapThatCutsOff(elements, element.getBoundingClientRect().right, gap);
    if (wanted !== gap) element.style.columnGap = `${wanted}px`;
  }
}
