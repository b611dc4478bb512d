import { Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, throttleTime } from 'rxjs';
import type { LoadedPhoto } from '@/model/project/photo';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { ImageAndImagePlacementPipe } from '@/photos/images/image-and-image-placement';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { AnalysisQuery } from '../run/analysis-store';

const CHANGES_AFTER = 5000;
const CHANGING_PROGRESS = 2;

/** The photo that was looked at last, calmly one after the other, behind what is said about it. */
@Component({
  selector: 'lv-analysis-background',
  imports: [ImageAndImagePlacementPipe, ImageLoadingComponent],
  template: `
    @for (photo of photos(); track photo.id) {
      <lv-image-loading
        [class.loaded]="photo.id === loadedId() || !$last"
        [imageProps]="photo | imageAndImagePlacement"
        [placeholder]="false"
        (loaded)="loadedId.set(photo.id)"
      />
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      background: var(--color-dark);

      &::after {
        content: '';
        position: absolute;
        inset: 0;
        background: var(--color-blackout);
      }

      /* The finished book is worth a look; only its words need a ground. */
      &.ready::after {
        background: radial-gradient(
          ellipse 75% 65% at center,
          color-mix(in srgb, var(--color-dark) 74%, transparent) 20%,
          color-mix(in srgb, var(--color-dark) 30%, transparent)
        );
      }
    }

    lv-image-loading {
      position: absolute;
      inset: 0;
      opacity: 0;
      transition: opacity var(--duration-slow);
    }

    .loaded {
      opacity: 1;
    }
  `,
  host: { '[class.ready]': 'isReady()' },
})
export class AnalysisBackground {
  readonly isReady = input(false);

  private readonly analysisQuery = inject(AnalysisQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);

  /** The last one stays beneath until the next has loaded. */
  protected readonly photos = signal<readonly LoadedPhoto[]>([]);
  protected readonly loadedId = signal<string | undefined>(undefined);

  constructor() {
    toObservable(this.analysisQuery.progress)
      .pipe(
        throttleTime(CHANGES_AFTER),
        distinctUntilChanged((shown, progress) => progress - shown <= CHANGING_PROGRESS),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.showNext());
  }

  private showNext(): void {
    const next =
      this.analysisQuery.analyzedPhotos().at(-1) ?? this.imageSelectionQuery.selectedPhotos()[0];
    if (!next) return;
    this.photos.update((photos) => [...photos.filter(({ id }) => id !== next.id).slice(-1), next]);
  }
}
