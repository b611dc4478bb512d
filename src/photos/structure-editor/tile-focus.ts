import { Directive, ElementRef, inject, input } from '@angular/core';
import { minBy } from 'es-toolkit';
import { keepFocusIn } from '@/ui/scroll/keep-focus';

interface Direction {
  readonly x: number;
  readonly y: number;
}

const directions: Readonly<Record<string, Direction>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

export function arrowDirectionOf({ key }: KeyboardEvent): Direction | undefined {
  return directions[key];
}

/** Leads the keyboard from tile to tile by the arrows, also into the next card. */
@Directive({ selector: '[lvTileFocus]', host: { '(keydown)': 'move($event)' } })
export class TileFocus {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The selector of the tiles. */
  readonly lvTileFocus = input.required<string>();

  constructor() {
    keepFocusIn(this.host, () => this.tiles().flatMap((tile) => focusableIn(tile) ?? []));
  }

  protected move(event: KeyboardEvent): void {
    const direction = arrowDirectionOf(event);
    const tile = (event.target as Element).closest(this.lvTileFocus());
    if (!direction || !tile || event.defaultPrevented) return;
    event.preventDefault();
    // Beside a page the same keys move what is selected on it.
    event.stopPropagation();
    const tiles = this.tiles();
    const isAlongRow = direction.y === 0;
    focusTile(
      isAlongRow ? tiles[tiles.indexOf(tile) + direction.x] : nextRow(tiles, tile, direction.y),
    );
  }

  private tiles(): readonly Element[] {
    return [...this.host.querySelectorAll(this.lvTileFocus())];
  }
}

export function focusTile(tile: Element | null | undefined): void {
  if (tile) focusableIn(tile)?.focus();
}

const focusableIn = (tile: Element) => tile.querySelector<HTMLElement>('[tabindex], button');

/** The tile of the nearest row that is closest to the column. */
function nextRow(tiles: readonly Element[], from: Element, direction: number): Element | undefined {
  const { top, left, height } = from.getBoundingClientRect();
  const distances = tiles.map((tile) => {
    const box = tile.getBoundingClientRect();
    return { tile, rows: (box.top - top) * direction, columns: Math.abs(box.left - left) };
  });
  const further = distances.filter(({ rows }) => rows > height / 2);
  const nearest = minBy(further, ({ rows }) => rows);
  const row = further.filter(({ rows }) => Math.abs(rows - (nearest?.rows ?? 0)) < height / 2);
  return minBy(row, ({ columns }) => columns)?.tile;
}
