import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import type { DndDropEvent, DndEnterEvent, DndLeaveEvent, DndOverEvent } from './dnd-event';
import { DndRegistry, type DndZone } from './dnd-registry';

/** Makes its element a place to drop on. A handler accepts by preventing the event's default. */
@Directive({ selector: '[lvDropZone]' })
export class DropZone implements DndZone {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly dndEnter = output<DndEnterEvent>();
  readonly dndOver = output<DndOverEvent>();
  readonly dndLeave = output<DndLeaveEvent>();
  readonly dndDrop = output<DndDropEvent>();

  constructor() {
    inject(DestroyRef).onDestroy(inject(DndRegistry).register(this));
  }

  onDndEnter(event: DndEnterEvent): void {
    this.dndEnter.emit(event);
  }

  onDndOver(event: DndOverEvent): void {
    this.dndOver.emit(event);
  }

  onDndLeave(event: DndLeaveEvent): void {
    this.dndLeave.emit(event);
  }

  onDndDrop(event: DndDropEvent): void {
    this.dndDrop.emit(event);
  }
}
