import { Component, computed, input, output } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { BorderType } from '@/core/image-placement';
import type { PhotoResource } from '@/core/project-model/photo';
import { IconApplyBorder } from '@/ui/icons/design-icons';
import type { BorderTile } from '../../model/manual-mode-borders-gallery';
import { DesignPreview } from '../frame/design-preview';
import { GalleryTileDrag } from '../frame/gallery-tile-drag';
import { BorderedPhoto } from './bordered-photo';

/** A border to choose, around a photo of the customer. */
@Component({
  selector: 'lv-manual-mode-border-tile',
  imports: [BorderedPhoto, DesignPreview, GalleryTileDrag, IconApplyBorder],
  templateUrl: './border-tile.html',
  styleUrls: ['../frame/design-tile.css', './border-tile.css'],
})
export class BorderTileComponent {
  readonly border = input.required<BorderTile>();
  /** Absent in a project without photos. */
  readonly photo = input<PhotoResource>();
  readonly selected = input(false);
  /** Tells that there is more to choose about a plain border. */
  readonly showEditIcon = input(false);
  readonly tileClicked = output<MouseEvent>();
  readonly tileDoubleClicked = output();

  protected readonly types = BorderType;
  protected readonly name = translate(computed(() => nameOf(this.border())));
}

function nameOf(border: BorderTile): string {
  switch (border.type) {
    case BorderType.NONE:
      return 'IMAGE_DESIGN.FRAME.THICKNESS.1';
    case BorderType.SIMPLE:
      return 'MANUAL_MODE.FRAME.COLOR_BORDER';
    case BorderType.COMPLEX:
      return `ON_DEMAND_RESOURCES.CATEGORIES.${border.borderBundle.categories[0] ?? 'ALL'}`;
  }
}
