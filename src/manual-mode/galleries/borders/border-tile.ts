import { Component, computed, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BorderType } from '@/model/image-placement';
import type { PhotoResource } from '@/model/project/photo';
import { IconApplyBorder } from '@/ui/icons/design-icons';
import type { BorderTile } from '../../offered-designs/borders';
import { DesignNames } from '../frame/design-names';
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
  private readonly names = inject(DesignNames);
  private readonly translateService = inject(TranslateService);

  readonly border = input.required<BorderTile>();
  readonly place = input.required<number>();
  /** Absent in a project without photos. */
  readonly photo = input<PhotoResource>();
  readonly selected = input(false);
  /** Tells that there is more to choose about a plain border. */
  readonly showEditIcon = input(false);
  readonly tileClicked = output<MouseEvent>();
  readonly tileDoubleClicked = output();

  protected readonly types = BorderType;
  protected readonly name = computed((): string => {
    const border = this.border();
    switch (border.type) {
      case BorderType.NONE:
        return this.translateService.instant('IMAGE_DESIGN.FRAME.THICKNESS.1');
      case BorderType.SIMPLE:
        return this.translateService.instant('MANUAL_MODE.FRAME.COLOR_BORDER');
      case BorderType.COMPLEX:
        return this.names.nameOf(
          border.borderBundle.bundleId,
          'MANUAL_MODE.SIDEBAR.BORDERS.NUMBERED',
          this.place(),
        );
    }
  });
}
