import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { ElementResizeListener } from '@/core/dom/element-size';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { PX } from '@/core/geometry/units';
import { croppedSizeOf, type PlaceablePhoto } from '@/model/project/library';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { SelectableImageComponent } from '../tiles/selectable-image';
import { desktopTileSizes, mobileTileSizes } from './similar-tile-sizes';

const GAP = 8;

/** Photos side by side, as large as the screen allows, to pick the best. */
@Component({
  selector: 'lv-similar-images',
  imports: [SelectableImageComponent],
  template: `
    @for (tile of tiles(); track tile.photo.id) {
      <figure [style.width.px]="tile.size.width">
        <div class="tile" [style.height.px]="tile.size.height">
          <lv-selectable-image
            [resource]="tile.photo.resource"
            [placement]="tile.photo.imagePlacement"
            [selected]="tile.photo.selected"
            [predefinedImageSize]="tile.imageSize"
            [style.width.px]="tile.imageSize.width"
            [style.height.px]="tile.imageSize.height"
            (click)="select(tile.photo, !tile.photo.selected)"
            (selectedChange)="select(tile.photo, $event)"
          />
        </div>
        @if (isDesktop()) {
          <figcaption>{{ tile.photo.resource.originalName }}</figcaption>
        }
      </figure>
    }
  `,
  styleUrl: './similar-images.css',
})
export class SimilarImagesComponent {
  private readonly width = signal(0);

  readonly similarImages = input.required<readonly PlaceablePhoto[]>();
  readonly similarImagesChange = output<readonly PlaceablePhoto[]>();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly tiles = computed(() => {
    const photos = this.width() > 0 ? this.similarImages() : [];
    const tileSizes = this.isDesktop() ? desktopTileSizes : mobileTileSizes;
    return tileSizes(photos.map(croppedSizeOf), this.width()).map((size, index) => {
      const photo = photos[index] as PlaceablePhoto;
      const room = { width: PX(size.width - GAP), height: PX(size.height - GAP) };
      const imageSize = new AspectRatio(croppedSizeOf(photo)).objectFitContain(room);
      return { photo, size, imageSize };
    });
  });

  constructor() {
    const listener = new ElementResizeListener();
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    listener.onResize(nativeElement, ({ width }) => this.width.set(width));
    inject(DestroyRef).onDestroy(() => listener.disconnect());
  }

  protected select(photo: PlaceablePhoto, selected: boolean): void {
    this.similarImagesChange.emit(
      this.similarImages().map((each) => (each === photo ? { ...each, selected } : each)),
    );
  }
}
