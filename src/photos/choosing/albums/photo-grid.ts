import { Component, ElementRef, inject, input, output } from '@angular/core';
import type { LoadedPhoto } from '@/model/project/photo';
import { keepFocusIn } from '@/ui/scroll/keep-focus';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { SelectableImageComponent } from '../../tiles/selectable-image';
import { focusNeighbourOf, PhotoGridScrollConfig } from './photo-grid-layout';

/** Thousands of photos to choose from. */
@Component({
  selector: 'lv-photo-grid',
  imports: [SelectableImageComponent, VirtualScrollDirective, VirtualScrollHostComponent],
  template: `
    <lv-virtual-scroll-host>
      <div
        *lvVirtualScroll="
          let photo of photos();
          let index = index;
          let grid = precomputedContext;
          config: config
        "
        class="tile"
        [attr.data-index]="index"
      >
        @if (photo) {
          <lv-selectable-image
            [resource]="photo"
            [selected]="selectedIds().has(photo.id)"
            [predefinedImageSize]="grid?.imageSize"
            (click)="toggled.emit(photo)"
            (selectedChange)="toggled.emit(photo)"
            (keydown)="moveFocus($event, index, grid?.columns ?? 1)"
          />
        }
      </div>
    </lv-virtual-scroll-host>
  `,
  styleUrl: './photo-grid.css',
})
export class PhotoGridComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly photos = input.required<readonly LoadedPhoto[]>();
  readonly selectedIds = input.required<ReadonlySet<string>>();
  readonly toggled = output<LoadedPhoto>();

  protected readonly config = new PhotoGridScrollConfig();

  constructor() {
    keepFocusIn(this.element, () => this.element.querySelectorAll('[role="checkbox"]'));
  }

  protected moveFocus(event: KeyboardEvent, index: number, columns: number): void {
    focusNeighbourOf(index, event, this.element, columns);
  }
}
