import { Component, TemplateRef, ViewContainerRef, inject, signal, viewChild } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ButtonSecondary } from '../../controls/buttons/buttons';
import type { DndDropEvent, DndOverEvent, DndStartEvent } from '../../drag-drop/dnd-event';
import { DndPreview } from '../../drag-drop/dnd-preview';
import { DragDirective } from '../../drag-drop/drag';
import { DropZone } from '../../drag-drop/drop-zone';
import { SwipeUpDndConfig } from '../../drag-drop/touch-start';
import { VirtualScrollDirective } from '../../scroll/virtual-scroll';
import { type ItemSize, VirtualScrollConfig } from '../../scroll/virtual-scroll-config';
import { VirtualScrollHostComponent } from '../../scroll/virtual-scroll-host';

class RowConfig extends VirtualScrollConfig<number> {
  override readonly referenceContextFactories = [() => 0];

  sizeBy([row]: readonly DOMRect[]): ItemSize {
    return { width: row?.width ?? 0, height: row?.height ?? 0 };
  }
}

const rows = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);

@Component({
  selector: 'lv-long-list-samples',
  imports: [
    ButtonSecondary,
    DragDirective,
    DropZone,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './long-list-samples.html',
  styleUrls: ['../samples.css', './long-list-samples.css'],
  providers: [{ provide: PlatformInformationService, useValue: { isMobileNative: () => false } }],
})
export class LongListSamples {
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly preview = viewChild.required<TemplateRef<{ $implicit: number }>>('preview');

  protected readonly config = new RowConfig();
  protected readonly swipeUp = new SwipeUpDndConfig();
  protected readonly rows = signal(rows(10_000));
  protected readonly tiles = signal(rows(1000));
  protected readonly target = signal<number | undefined>(undefined);

  protected addAbove(): void {
    this.rows.update((old) => [...rows(20, (old[0] ?? 0) - 20), ...old]);
  }

  protected start(event: DndStartEvent, tile: number): void {
    event.setData({ type: 'tile', data: tile });
    event.setPreview(
      new DndPreview(() =>
        this.viewContainer.createEmbeddedView(this.preview(), { $implicit: tile }),
      ),
    );
  }

  protected over(event: DndOverEvent, tile: number): void {
    if (!event.getData('tile')) return;
    event.preventDefault();
    this.target.set(tile);
  }

  protected drop(event: DndDropEvent, place: number): void {
    const dragged = event.getData<number>('tile')?.data;
    if (dragged === undefined) return;
    event.preventDefault();
    this.target.set(undefined);
    this.tiles.update((tiles) => {
      const others = tiles.filter((tile) => tile !== dragged);
      return others.toSpliced(tiles.indexOf(place), 0, dragged);
    });
  }
}
