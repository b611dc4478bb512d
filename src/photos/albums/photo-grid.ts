import { Component, ElementRef, inject, input, output } from '@angular/core';
import { type Observable, of } from 'rxjs';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import type { LoadedPhoto } from '@/core/project-model/photo';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { type ItemSize, VirtualScrollConfig } from '@/ui/scroll/virtual-scroll-config';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { SelectableImageComponent } from '../tiles/selectable-image';

interface PhotoGridContext {
  readonly columns: number;
  readonly imageSize: Size<PX>;
}

const GAP = 4;

/** All tiles are as large as an empty one. */
class PhotoGridScrollConfig extends VirtualScrollConfig<LoadedPhoto | undefined, PhotoGridContext> {
  override readonly referenceContextFactories = [() => undefined];
  /** Rows of a whole screen, so that none scrolls in empty. */
  override readonly bufferOffset = 8;
  override readonly trackBy = (_index: number, photo: LoadedPhoto | undefined) => photo?.id;

  override precomputedReferenceContextFactory(
    [tile]: readonly DOMRect[],
    _views: unknown,
    host: HTMLElement,
  ): PhotoGridContext {
    const width = tile?.width ?? 0;
    const side = PX(Math.max(width - GAP, 0));
    const columns = Math.max(Math.floor(host.getBoundingClientRect().width / width) || 1, 1);
    return { columns, imageSize: { width: side, height: side } };
  }

  override calculateColumnCount$(
    _sizes: unknown,
    context: PhotoGridContext | undefined,
  ): Observable<number> {
    return of(context?.columns ?? 1);
  }

  sizeBy([tile]: readonly DOMRect[]): ItemSize {
    return { width: tile?.width ?? 0, height: tile?.height ?? 0 };
  }
}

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

  protected moveFocus(event: KeyboardEvent, index: number, columns: number): void {
    const steps = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns };
    const step = steps[event.key as keyof typeof steps];
    const place = `[data-index="${index + step}"] [role="checkbox"]`;
    const next = step && this.element.querySelector<HTMLElement>(place);
    if (!next) return;
    event.preventDefault();
    next.focus();
  }
}
