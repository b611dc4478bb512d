import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { fileNameOf } from '@/core/values';
import { isAlbumFullySelected } from '@/model/album-selection';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { SelectableImageComponent } from '../../tiles/selectable-image';
import type { AlbumPhotosSelection } from './album-photos-selection';

/** One album: to be taken whole, or opened. */
@Component({
  selector: 'lv-mobile-album-selection-album-selector',
  imports: [LvNumberThousandDividerPipe, SelectableImageComponent],
  host: { '(click)': 'clicked.emit()' },
  template: `
    @let album = albumImageSelections().album;
    <div class="picture">
      <lv-selectable-image
        albumMode
        [label]="name()"
        [resource]="album.previewImage"
        [selected]="isSelected()"
        [disableSelectButton]="disableSelectButton()"
        (selectedChange)="selected.emit($event)"
      />
      <span class="designer-icon-folder" aria-hidden="true"></span>
    </div>
    <h2>{{ name() }}</h2>
    <p>{{ album.numberOfImages | lvNumberThousandDivider }}</p>
  `,
  styles: `
    :host {
      display: block;
      cursor: pointer;
    }

    .picture {
      position: relative;
      aspect-ratio: 1;
      margin-bottom: var(--space-2);
    }

    .designer-icon-folder {
      position: absolute;
      right: var(--space-3);
      bottom: var(--space-3);
      color: var(--color-on-dark);
      font-size: 1.25rem;
      filter: drop-shadow(0 0 3px var(--color-dark));
      pointer-events: none;
    }

    h2 {
      overflow: hidden;
      font: var(--weight-medium) var(--text-md) / var(--leading-tight) var(--font-text);
      letter-spacing: normal;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    p {
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }
  `,
})
export class MobileAlbumSelectionAlbumSelector {
  readonly albumImageSelections = input.required<AlbumPhotosSelection>();
  readonly disableSelectButton = input(false, { transform: booleanAttribute });
  readonly selected = output<boolean>();
  readonly clicked = output();

  protected readonly isSelected = computed(() => isAlbumFullySelected(this.albumImageSelections()));
  protected readonly name = computed(() => fileNameOf(this.albumImageSelections().album));
}
