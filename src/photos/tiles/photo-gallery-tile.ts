import {
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { SharedResizeObserver } from '@/core/dom/element-size';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { LoadedPhoto } from '@/model/project/photo';
import { ADD_IMAGE, type DndStartEvent } from '@/ui/drag-drop/dnd-event';
import { previewOf } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';
import { IconPhotoWithMagnifier } from '@/ui/icons/photo-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { ImageAndImagePlacementPipe } from '../images/image-and-image-placement';
import { ImageLoadingComponent } from '../loading/image-loading';
import { PhotoGalleryTileInformationPopupComponent } from './photo-gallery-tile-information-popup';

/** A photo of a gallery, to be dragged onto a page. What is selected is up to the gallery. */
@Component({
  selector: 'lv-photo-gallery-tile',
  imports: [
    DragDirective,
    IconPhotoWithMagnifier,
    IconRemove,
    ImageAndImagePlacementPipe,
    ImageLoadingComponent,
    PhotoGalleryTileInformationPopupComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-gallery-tile.html',
  styleUrl: './photo-gallery-tile.css',
})
export class PhotoGalleryTileComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly photo = viewChild<ElementRef<HTMLElement>>('photo');
  private readonly tileSize = signal<Size<PX> | undefined>(undefined);

  readonly photoResource = input.required<LoadedPhoto>();
  /** Measures one tile for the whole gallery. */
  readonly resizeObserver = input.required<SharedResizeObserver>();
  readonly usageCount = input(0);
  /** Names of the places where the photo is used, in their order. */
  readonly imageLocationLabels = input.required<ReadonlySet<string>>();
  readonly imageBackgroundLocationLabels = input.required<ReadonlySet<string>>();
  readonly showDeleteButton = input(false, { transform: booleanAttribute });
  readonly showDetailView = input(false, { transform: booleanAttribute });
  readonly selected = input(false, { transform: booleanAttribute });
  readonly showFileName = input(false, { transform: booleanAttribute });

  /** Carries the modifier keys. */
  readonly tileClicked = output<MouseEvent | KeyboardEvent>();
  readonly tileDoubleClicked = output<LoadedPhoto>();
  readonly tileDragStarted = output();
  readonly tileRemove = output();
  readonly openDetailView = output();

  protected readonly hasLoaded = signal(false);
  protected readonly imageSize = computed(() => {
    const size = this.tileSize();
    return size && new AspectRatio(this.photoResource().exif).objectFitContain(size);
  });

  constructor() {
    effect((onCleanup) => {
      const observer = this.resizeObserver();
      onCleanup(observer.listenToSize(this.element, (size) => this.tileSize.set(size)));
    });
  }

  protected press(event: Event): void {
    event.preventDefault();
    this.tileClicked.emit(event as KeyboardEvent);
  }

  /** The pages take the photos from the gallery's selection. */
  protected startDrag(event: DndStartEvent): void {
    const photo = this.photo();
    if (!photo) return;
    event.setPreview(previewOf(photo.nativeElement));
    event.setData({ type: ADD_IMAGE });
    this.tileDragStarted.emit();
  }
}
