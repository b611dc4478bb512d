import { computed, type Signal, signal } from '@angular/core';
import { PageRegionKind } from '@/products/catalogue/page-geometry';

/**
 * A page on its way to another place in the project. Covers stay where they are, and so do the pages
 * that are glued to them.
 */
export class PageDrag {
  private readonly source = signal<number | undefined>(undefined);
  private readonly wanted = signal<number | undefined>(undefined);

  readonly draggedIndex = this.source.asReadonly();
  /** The page before which it would come; that of no other place than its own. */
  readonly target = computed(() => {
    const [source, target] = [this.source(), this.wanted()];
    if (source === undefined || target === undefined) return undefined;
    const isOwnPlace = target === source || target === source + 1;
    return !isOwnPlace && this.isPlace(target) ? target : undefined;
  });

  /** Takes the kinds of all pages in their order. */
  constructor(private readonly kinds: Signal<readonly string[]>) {}

  canStart(index: number): boolean {
    return this.kinds()[index] === PageRegionKind.PAGE;
  }

  start(index: number): void {
    this.source.set(index);
  }

  moveBefore(index: number | undefined): void {
    this.wanted.set(index);
  }

  end(): void {
    this.source.set(undefined);
    this.wanted.set(undefined);
  }

  private isPlace(index: number): boolean {
    const [previous, next] = [this.kinds()[index - 1], this.kinds()[index]];
    if (previous === undefined || next === undefined) return false;
    return previous !== PageRegionKind.LAST_PAGE && next !== PageRegionKind.FIRST_PAGE;
  }
}
