import { Component, computed, inject, input, output, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconColor } from '@/ui/icons/design-icons';
import { ClipartMetadataService } from '../../actions/cliparts/clipart-metadata-service';
import { DesignNames } from '../frame/design-names';
import { DesignPreview } from '../frame/design-preview';
import { GalleryTileDrag } from '../frame/gallery-tile-drag';

/** A clipart to choose. A sign tells when it can have other colours. */
@Component({
  selector: 'lv-manual-mode-clipart-tile',
  imports: [DesignPreview, GalleryTileDrag, IconColor, Tooltip, TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [class.selected]="selected()"
      [attr.aria-pressed]="selected()"
      [attr.aria-label]="name()"
      [lvGalleryTileDrag]="{ type: 'addClipart', data: clipart() }"
      (tileDragStarted)="tileDragStarted.emit()"
      (click)="tileClicked.emit($event)"
      (dblclick)="tileDoubleClicked.emit()"
    >
      <lv-design-preview [picture]="clipart().fileIds.previewImageId" />
    </button>
    @if (colorCount.hasValue() && colorCount.value() > 0) {
      <lv-tooltip
        placement="bottom"
        [enabled]="enableTooltip()"
        [text]="'MANUAL_MODE.SIDEBAR.CLIPARTS.TOOLTIP' | translate"
      >
        <icon-color />
      </lv-tooltip>
    }
  `,
  styleUrl: '../frame/design-tile.css',
  styles: `
    icon-color {
      --icon-width: 14px;
      --icon-height: 14px;

      position: absolute;
      top: 6px;
      right: 6px;
      color: var(--color-ink-soft);
    }
  `,
})
export class ClipartTile {
  private readonly metadataService = inject(ClipartMetadataService);
  private readonly names = inject(DesignNames);

  readonly clipart = input.required<OnDemandClipartBundle>();
  readonly place = input.required<number>();
  readonly selected = input(false);
  readonly enableTooltip = input(true);
  readonly tileClicked = output<MouseEvent>();
  readonly tileDoubleClicked = output();
  readonly tileDragStarted = output();

  protected readonly name = computed(() =>
    this.names.nameOf(
      this.clipart().bundleId,
      'MANUAL_MODE.SIDEBAR.CLIPARTS.NUMBERED',
      this.place(),
    ),
  );
  protected readonly colorCount = resource({
    params: () => this.clipart(),
    loader: async ({ params }) =>
      (await this.metadataService.load(params)).numberOfSelectableColors,
  });
}
