import type { ComponentRef, Type, WritableSignal } from '@angular/core';
import { ApplicationRef, DOCUMENT, EnvironmentInjector, Injectable } from '@angular/core';
import { createComponent, inject } from '@angular/core';
import { type VirtualElement, shift } from '@floating-ui/dom';
import { floatingPlaceOf } from '../portal/floating-place';
import { type PopupModifier, type PopupPlacement, PopupPosition } from './popup-position';

interface PopupRectangle {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Asked again on every update, so that the popup follows its answer. */
export type RectangleFunction = () => PopupRectangle;

/** How a popup component may take its data; both ways are served, in this order. */
interface PopupComponent<Data> {
  updateData?(data: Data): void;
  readonly data?: WritableSignal<Data>;
}

export interface PopupRef<Data> {
  readonly componentRef: ComponentRef<unknown>;
  readonly currentData: Data;
  move(rectangle: RectangleFunction): void;
  updateData(data: Data): void;
  destroy(): void;
}

/**
 * Shows small components next to a place that is no element of its own, such as a photo on the
 * canvas. Provided anew by a route, it gives popups the services of that route.
 */
@Injectable({ providedIn: 'root' })
export class PopupPortalService {
  private readonly application = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly document = inject(DOCUMENT);

  addPopup<Data>(
    type: Type<unknown>,
    data: Data,
    rectangle: RectangleFunction,
    placement: PopupPlacement = 'auto',
    boundary?: Element,
    container: Element = floatingPlaceOf(null, this.document),
    modifiers: readonly PopupModifier[] = [],
  ): PopupRef<Data> {
    const { environmentInjector } = this;
    const componentRef = createComponent(type, { environmentInjector });
    const element = componentRef.location.nativeElement as HTMLElement;
    element.style.zIndex = 'var(--layer-menu)';
    container.append(element);
    this.application.attachView(componentRef.hostView);
    const inside = boundary ? [shift({ boundary, crossAxis: true })] : [];
    return new Popup(componentRef, element, data, rectangle, {
      placement,
      modifiers: [...inside, ...modifiers],
    });
  }
}

class Popup<Data> implements PopupRef<Data> {
  private readonly position: PopupPosition;

  constructor(
    readonly componentRef: ComponentRef<unknown>,
    element: HTMLElement,
    public currentData: Data,
    private rectangle: RectangleFunction,
    options: ConstructorParameters<typeof PopupPosition>[2],
  ) {
    const reference: VirtualElement = {
      getBoundingClientRect: () => boundsOf(this.rectangle()),
      contextElement: element.parentElement ?? undefined,
    };
    this.position = new PopupPosition(reference, element, options);
    this.updateData(currentData);
  }

  move(rectangle: RectangleFunction): void {
    this.rectangle = rectangle;
    this.position.update();
  }

  updateData(data: Data): void {
    this.currentData = data;
    const popup = this.componentRef.instance as PopupComponent<Data>;
    popup.updateData?.(data);
    popup.data?.set(data);
  }

  destroy(): void {
    this.position.destroy();
    this.componentRef.destroy();
  }
}

function boundsOf({ x, y, width, height }: PopupRectangle): DOMRect {
  return new DOMRect(x, y, width, height);
}
