import type { Middleware, Placement, ReferenceElement, Strategy } from '@floating-ui/dom';
import { arrow, autoPlacement, autoUpdate, computePosition, flip, shift } from '@floating-ui/dom';

export type PopupPlacement = Placement | 'auto' | 'auto-start' | 'auto-end';

/** Changes where a popup stands: an offset, a distance to the window's edge and the like. */
export type PopupModifier = Middleware;

export interface PopupOptions {
  readonly placement?: PopupPlacement;
  readonly strategy?: Strategy;
  /** One of the same name replaces what popups do by themselves. */
  readonly modifiers?: readonly PopupModifier[];
}

/**
 * A popup's own arrow slides along the side that faces the reference. The attribute's value is the
 * distance in px that it keeps from the corners.
 */
const ARROW = '[data-popup-arrow]';

/** Keeps a popup next to its reference while either of them moves, grows or scrolls. */
export class PopupPosition {
  private readonly stopFollowing: () => void;
  private isDestroyed = false;

  constructor(
    private readonly reference: ReferenceElement,
    private readonly popup: HTMLElement,
    private options: PopupOptions = {},
  ) {
    this.stopFollowing = autoUpdate(reference, popup, () => this.update(), {
      animationFrame: true,
    });
  }

  setOptions(options: PopupOptions): void {
    this.options = options;
    this.update();
  }

  update(): void {
    void this.place();
  }

  destroy(): void {
    this.isDestroyed = true;
    this.stopFollowing();
  }

  private async place(): Promise<void> {
    const { placement = 'auto', strategy = 'absolute', modifiers = [] } = this.options;
    Object.assign(this.popup.style, { position: strategy, top: '0', left: '0', margin: '0' });
    const arrowElement = this.popup.querySelector<HTMLElement>(ARROW);
    const position = await computePosition(this.reference, this.popup, {
      ...(isAuto(placement) ? {} : { placement }),
      strategy,
      middleware: inOrder(placement, modifiers, arrowElement),
    });
    if (this.isDestroyed) return;
    this.popup.style.translate = `${Math.round(position.x)}px ${Math.round(position.y)}px`;
    this.popup.dataset['placement'] = position.placement;
    if (arrowElement) slide(arrowElement, position.middlewareData.arrow);
  }
}

function isAuto(placement: PopupPlacement): placement is 'auto' | 'auto-start' | 'auto-end' {
  return placement.startsWith('auto');
}

/** Offsets count before the side is chosen, the arrow comes when everything else stands. */
function inOrder(
  placement: PopupPlacement,
  modifiers: readonly PopupModifier[],
  arrowElement: HTMLElement | null,
): PopupModifier[] {
  const own = [
    isAuto(placement) ? autoPlacement({ alignment: alignmentOf(placement) }) : flip(),
    shift(),
    ...(arrowElement ? [arrow({ element: arrowElement, padding: paddingOf(arrowElement) })] : []),
  ];
  const given = new Set(modifiers.map(({ name }) => name));
  const all = [...modifiers, ...own.filter(({ name }) => !given.has(name))];
  const steps = ['offset', 'autoPlacement', 'flip', 'shift', 'size', 'endInside', 'arrow'];
  return all.sort((a, b) => steps.indexOf(a.name) - steps.indexOf(b.name));
}

function alignmentOf(placement: 'auto' | 'auto-start' | 'auto-end'): 'start' | 'end' | null {
  if (placement === 'auto-start') return 'start';
  return placement === 'auto-end' ? 'end' : null;
}

function slide(arrowElement: HTMLElement, place: { x?: number; y?: number } | undefined): void {
  arrowElement.style.left = place?.x === undefined ? '' : `${place.x}px`;
  arrowElement.style.top = place?.y === undefined ? '' : `${place.y}px`;
}

function paddingOf(arrowElement: HTMLElement): number {
  return Number(arrowElement.dataset['popupArrow']);
}
