import { Component, computed, input, linkedSignal } from '@angular/core';
import { CarouselArrow } from './carousel-arrow';

/** A large picture above a strip of thumbnails; the strip shows a window of the list. */
@Component({
  selector: 'lv-carousel-v2',
  imports: [CarouselArrow],
  templateUrl: './carousel.html',
  styleUrl: './carousel.css',
})
export class CarouselV2 {
  readonly imageUrls = input<readonly string[]>([]);
  readonly visibleCarouselItemCount = input(3);

  protected readonly windowStart = linkedSignal({ source: this.imageUrls, computation: () => 0 });
  protected readonly selection = linkedSignal({ source: this.imageUrls, computation: () => 0 });
  protected readonly thumbnails = computed(() => {
    const start = this.windowStart();
    return this.imageUrls().slice(start, start + this.visibleCarouselItemCount());
  });
  protected readonly selectedPicture = computed(
    () => this.imageUrls()[this.windowStart() + this.selection()],
  );
  protected readonly thumbnailWidth = computed(() => 100 / this.visibleCarouselItemCount() - 2);

  protected moveLeftOnce(): void {
    if (this.selection() > 0) this.selection.update((place) => place - 1);
    else this.windowStart.update((start) => Math.max(start - 1, 0));
  }

  protected moveRightOnce(): void {
    const lastStart = Math.max(this.imageUrls().length - this.visibleCarouselItemCount(), 0);
    if (this.selection() < this.thumbnails().length - 1) {
      this.selection.update((place) => place + 1);
    } else {
      this.windowStart.update((start) => Math.min(start + 1, lastStart));
    }
  }
}
