import { Directive, inject, input, TemplateRef } from '@angular/core';

interface TileContext<Tile> {
  readonly $implicit: Tile;
  /** In the gallery, from one. */
  readonly place: number;
}

/** Repeats its element for the tiles of the gallery around it. Each tile has a key of its own. */
@Directive({ selector: '[lvGalleryTile]' })
export class GalleryTile<Tile> {
  readonly template = inject<TemplateRef<TileContext<Tile>>>(TemplateRef);

  readonly lvGalleryTileOf = input.required<readonly Tile[]>();
  readonly lvGalleryTileKey = input.required<(tile: Tile) => string>();

  static ngTemplateContextGuard<Tile>(
    _: GalleryTile<Tile>,
    _context: unknown,
  ): _context is TileContext<Tile> {
    return true;
  }
}
