import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, computed, type ElementRef, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { elementSizeSignal, SharedResizeObserver } from '@/core/dom/element-size';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { clamp } from '@/core/geometry/geometry';
import { type PhotoResource, photoDateOf } from '@/model/project/photo';
import { ImageAndImagePlacementPipe } from '@/photos/images/image-and-image-placement';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IconArrowLeft, IconArrowRight } from '@/ui/icons/arrow-icons';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { LvDate } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface PhotoDetailViewInput {
  readonly photos: readonly PhotoResource[];
  readonly selectedIndex: number;
}

/** Shows the photos of a gallery as large as the window, and answers which one was seen last. */
@Component({
  selector: 'lv-photo-detail-view-dialog',
  imports: [
    IconArrowLeft,
    IconArrowRight,
    ImageAndImagePlacementPipe,
    ImageLoadingComponent,
    LvDate,
    NavbarDesktopBack,
    TranslatePipe,
  ],
  templateUrl: './photo-detail-view.html',
  styleUrl: './photo-detail-view.css',
  hostDirectives: [CdkTrapFocus, TakesLostFocus],
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    '[attr.aria-label]': 'photo()?.originalName',
    '(window:keydown.arrowleft)': 'move(-1)',
    '(window:keydown.arrowright)': 'move(1)',
  },
})
export class PhotoDetailViewDialogComponent extends PortalOverlay<
  PhotoDetailViewInput,
  { readonly selectedIndex: number }
> {
  private readonly place = viewChild<ElementRef<HTMLElement>>('place');
  private readonly resizeObserver = new SharedResizeObserver();
  private readonly placeSize = elementSizeSignal(this.place, () => this.resizeObserver);
  private readonly chosenIndex = signal<number | undefined>(undefined);

  protected readonly index = computed(
    () => this.chosenIndex() ?? this.overlayInputData.selectedIndex,
  );
  protected readonly lastIndex = computed(() => this.overlayInputData.photos.length - 1);
  protected readonly photo = computed(() => this.overlayInputData.photos[this.index()]);
  protected readonly date = computed(() => {
    const photo = this.photo();
    return photo && photoDateOf(photo);
  });
  protected readonly size = computed(() => {
    const [photo, place] = [this.photo(), this.placeSize()];
    return photo && place && new AspectRatio(photo.exif).objectFitContain(place);
  });

  onDeviceBack(): void {
    this.close({ selectedIndex: this.index() });
  }

  protected move(step: number): void {
    this.chosenIndex.set(clamp(this.index() + step, 0, this.lastIndex()));
  }
}
