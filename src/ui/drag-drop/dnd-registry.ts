import { Injectable } from '@angular/core';
import type { DndDropEvent, DndEnterEvent, DndLeaveEvent, DndOverEvent } from './dnd-event';

/** A place that dragged things may be dropped on. */
export interface DndZone {
  readonly element: Element;
  onDndEnter(event: DndEnterEvent): void;
  onDndOver(event: DndOverEvent): void;
  onDndLeave(event: DndLeaveEvent): void;
  onDndDrop(event: DndDropEvent): void;
}

/**
 * Knows every drop zone. The running session looks them up by the elements under the pointer, so
 * zones may come and go while something is dragged, and a thousand of them cost nothing.
 */
@Injectable({ providedIn: 'root' })
export class DndRegistry {
  private readonly elements = new Map<Element, DndZone>();
  private dndImplementation: object | undefined;

  register(zone: DndZone): () => void {
    this.elements.set(zone.element, zone);
    return () => this.elements.delete(zone.element);
  }

  /** The zones among the elements, in the same order. */
  zonesOf(elements: readonly EventTarget[]): DndZone[] {
    return elements.flatMap((element) => this.elements.get(element as Element) ?? []);
  }

  isDragging(): boolean {
    return this.dndImplementation !== undefined;
  }

  startDnd(session: object): void {
    this.dndImplementation = session;
  }

  stopDnd(): void {
    this.dndImplementation = undefined;
  }
}
