import { Directive, ElementRef, inject, input, output } from '@angular/core';
import type { DndData } from '@/ui/drag-drop/dnd-event';
import { previewOf } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';

/** Lets customers drag a tile onto a page. A copy of the tile follows the pointer. */
@Directive({ selector: '[lvGalleryTileDrag]', hostDirectives: [DragDirective] })
export class GalleryTileDrag {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly lvGalleryTileDrag = input.required<DndData>();
  /** Heard before the data is read, so that a gallery can still change its selection. */
  readonly tileDragStarted = output();

  constructor() {
    inject(DragDirective).dndStart.subscribe((event) => {
      this.tileDragStarted.emit();
      event.setPreview(previewOf(this.element));
      event.setData(this.lvGalleryTileDrag());
    });
  }
}
