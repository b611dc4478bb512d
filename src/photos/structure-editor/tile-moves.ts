import { Directive, ElementRef, inject } from '@angular/core';
import { SpokenNotice } from '@/ui/toast/spoken-notice';
import { placeOfDragged } from './keyboard-drag';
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
  private readonly spokenNotice = inject(SpokenNotice);

  /** The tile gets another element with each step, which needs the focus for the next key. */
  protected followMovedTile(event: KeyboardEvent): void {
    if (!event.shiftKey || !arrowDirectionOf(event)) return;
    requestAnimationFrame(() => {
      focusTile(this.host.querySelector('.dragged')?.closest('lv-structure-editor-tile'));
      this.tellPlace();
    });
  }

  protected dropMovedTile(): void {
    const section = document.activeElement?.closest('lv-structure-editor-section-content');
    this.dragAndDrop.drop();
    requestAnimationFrame(() => {
      const hasLostFocus = document.activeElement === document.body;
      if (hasLostFocus) focusTile(section?.querySelector('lv-structure-editor-tile'));
    });
  }

  private tellPlace(): void {
    const place = placeOfDragged(this.dragAndDrop.dndSections());
    if (place) this.spokenNotice.translateAndTell('STRUCTURE.PLACE', place);
  }
}
