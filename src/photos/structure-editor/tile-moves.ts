import { Directive, ElementRef, inject } from '@angular/core';
import { StructureEditorDragAndDropService } from './structure-editor-drag-and-drop';
import { arrowDirectionOf, focusTile } from './tile-focus';

/** Goes on with a tile that is moved by keys, until the shift key is let go. */
@Directive({
  selector: '[lvTileMoves]',
  host: { '(keydown)': 'followMovedTile($event)', '(document:keyup.shift)': 'dropMovedTile()' },
})
export class TileMoves {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dragAndDrop = inject(StructureEditorDragAndDropService);

  /** The tile gets another element with each step, which needs the focus for the next key. */
  protected followMovedTile(event: KeyboardEvent): void {
    if (!event.shiftKey || !arrowDirectionOf(event)) return;
    requestAnimationFrame(() =>
      focusTile(this.host.querySelector('.dragged')?.closest('lv-structure-editor-tile')),
    );
  }

  protected dropMovedTile(): void {
    const section = document.activeElement?.closest('lv-structure-editor-section-content');
    this.dragAndDrop.drop();
    requestAnimationFrame(() => {
      const hasLostFocus = document.activeElement === document.body;
      if (hasLostFocus) focusTile(section?.querySelector('lv-structure-editor-tile'));
    });
  }
}
