import { NgComponentOutlet } from '@angular/common';
import { afterNextRender, Component, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { detectOverflow, flip, type Middleware, offset, shift, size } from '@floating-ui/dom';
import { TranslatePipe } from '@ngx-translate/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { PopupPosition } from '@/ui/popup/popup-position';
import { placeInWindow } from '../../selection-bar/selection-bar';
import type { SelectionPanel } from '../../selection-panels/selection-panels';

const DISTANCE = 8;
const TIGHT = 'tight';

function around(a: DOMRect, b: DOMRect): DOMRect {
  const [left, top] = [Math.min(a.left, b.left), Math.min(a.top, b.top)];
  const [right, bottom] = [Math.max(a.right, b.right), Math.max(a.bottom, b.bottom)];
  return new DOMRect(left, top, right - left, bottom - top);
}

/** Each time it looks for its place with all that it shows. */
const beginWhole: Middleware = {
  name: 'beginWhole',
  fn({ elements, middlewareData }) {
    if (middlewareData['beginWhole']) return {};
    elements.floating.classList.remove(TIGHT);
    return { data: { hasBegun: true }, reset: { rects: true } };
  },
};

/** What fills the canvas, as a background does, leaves no room around it: then above the bar on it. */
const endInside = (boundary: Element): Middleware => ({
  name: 'endInside',
  async fn(state) {
    const { reference, floating } = state.rects;
    const { bottom } = await detectOverflow(state, { boundary });
    if (bottom <= 0) return {};
    const aboveBar = 0 - DISTANCE - floating.height;
    const aboveAll = reference.y + aboveBar;
    const { top } = await detectOverflow({ ...state, y: aboveAll }, { boundary });
    return { y: top > 0 ? aboveBar : aboveAll };
  },
});

/** Below what it changes, or else beside it. Where neither has room, its picture gives way. */
@Component({
  selector: 'lv-selection-bar-panel',
  imports: [NgComponentOutlet, TranslatePipe],
  template: `
    <section [attr.aria-label]="panel().text | translate">
      <ng-container *ngComponentOutlet="panel().component" />
    </section>
  `,
  styles: `
    :host {
      position: absolute;
      top: 0;
      left: 0;
      width: 320px;
      padding: var(--space-3) var(--space-4);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      box-shadow: var(--shadow-raised);
      outline: var(--edge-of-floating);
    }

    :host(.tight) {
      --raised-print-picture: none;
    }
  `,
})
export class SelectionBarPanel {
  readonly panel = input.required<SelectionPanel>();
  /** Where the node lies on the canvas. */
  readonly anchor = input.required<XywhRect>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const bar = element.parentElement ?? element;
      const boundary = bar.offsetParent ?? bar;
      const getBoundingClientRect = () =>
        around(placeInWindow(this.anchor(), boundary), bar.getBoundingClientRect());
      const reference = { contextElement: boundary, getBoundingClientRect };
      const position = new PopupPosition(reference, element, {
        placement: 'bottom',
        modifiers: [
          beginWhole,
          offset(DISTANCE),
          flip({
            boundary,
            crossAxis: false,
            fallbackPlacements: ['right', 'left'],
            fallbackStrategy: 'initialPlacement',
          }),
          shift({ boundary }),
          size({
            boundary,
            apply({ availableHeight, elements, rects }) {
              if (availableHeight < rects.floating.height) elements.floating.classList.add(TIGHT);
            },
          }),
          endInside(boundary),
        ],
      });
      destroyRef.onDestroy(() => position.destroy());
    });
  }
}
