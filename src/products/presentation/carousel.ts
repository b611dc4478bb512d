import { Component, computed, effect, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CarouselArrow } from '@/ui/controls/carousel/carousel-arrow';
import { Swipe } from '@/ui/controls/carousel/swipe';

export interface CarouselImage {
  readonly image: string;
  /** Stands in the row below; without it the picture itself does. */
  readonly thumbnail?: string;
}

interface Step {
  readonly isMadeByCustomer: boolean;
}

const BY_CUSTOMER: Step = { isMadeByCustomer: true };
const BY_ITSELF: Step = { isMadeByCustomer: false };

/** Pictures to leaf through, or to watch as they change. */
@Component({
  selector: 'lv-carousel',
  imports: [CarouselArrow, Swipe, TranslatePipe],
  templateUrl: './carousel.html',
  styleUrl: './carousel.css',
  host: { '[class]': 'classes()', '[style.width]': 'width()' },
})
export class Carousel {
  readonly images = input<readonly CarouselImage[] | undefined>([]);
  readonly swipeable = input(true);
  readonly showThumbnails = input(true);
  readonly showDots = input(true);
  readonly showButtons = input(true);
  /** Everything but "fit" stretches the picture over the frame. */
  readonly mode = input<string>('fit');
  readonly slideshow = input(false);
  readonly interval = input(4000);
  readonly slideshowStopsAfterInteraction = input(true);
  readonly aspectRatio = input<number>();
  readonly width = input<string>();
  /** Wins over the aspect ratio. */
  readonly height = input<string>();
  readonly classes = input<readonly string[]>([]);

  protected readonly byCustomer = BY_CUSTOMER;
  protected readonly activeIndex = linkedSignal({ source: this.images, computation: () => 0 });
  protected readonly activeImage = computed(() => this.images()?.[this.activeIndex()]);
  protected readonly frameRatio = computed(() => (this.height() ? undefined : this.aspectRatio()));

  private readonly isPlaying = linkedSignal(() => this.slideshow());
  private readonly lastStep = signal<Step | undefined>(undefined);

  constructor() {
    effect((onCleanup) => {
      if (!this.isPlaying()) return;
      // Every step leaves the next picture its whole time.
      this.lastStep();
      const timer = setInterval(() => this.next(BY_ITSELF), this.interval());
      onCleanup(() => clearInterval(timer));
    });
  }

  next(step: Step): void {
    this.setActive(this.activeIndex() + 1, step);
  }

  previous(step: Step): void {
    this.setActive(this.activeIndex() - 1, step);
  }

  setActive(index: number, step: Step): void {
    const count = this.images()?.length ?? 0;
    this.activeIndex.set(count === 0 ? 0 : (index + count) % count);
    this.lastStep.set({ ...step });
    if (step.isMadeByCustomer && this.slideshowStopsAfterInteraction()) this.isPlaying.set(false);
  }

  protected swipe(turn: (step: Step) => void): void {
    if (this.swipeable()) turn.call(this, BY_CUSTOMER);
  }
}
