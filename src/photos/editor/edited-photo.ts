import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { CancellationToken } from '@/core/async/cancellation-token';
import { roundSize, scaleSize, type Size } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import type { PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { newUuid } from '@/core/values';
import type { ImageFilter } from '@/model/project/image-filter';
import type { LoadedPhoto } from '@/model/project/photo';
import { filtersToSvgElements } from '../filters/apply-image-filters';
import { imagePropsOfPhoto } from '../images/image-props';
import { ImageService } from '../images/image-service';

const logger = createNamedLogger('image-editor');

/** The whole photo in the middle of its place, as sharp as the screen shows it. */
@Component({
  selector: 'lv-edited-photo',
  template: `
    <svg aria-hidden="true"><filter #colors color-interpolation-filters="sRGB" /></svg>
    @for (address of pictures(); track address) {
      <img
        alt=""
        decoding="async"
        draggable="false"
        [src]="address"
        [style.width.px]="size().width"
        [style.height.px]="size().height"
        [style.transform]="transform()"
        (load)="showOnly(address, $event)"
        (error)="drop(address, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      position: absolute;
      inset: 0;
      place-content: center;
    }

    svg {
      position: absolute;
      width: 0;
      height: 0;
    }

    img {
      grid-area: 1 / 1;
      max-width: none;
      /* With "will-change" WebKit would show the photo without the filter of the host. */
      transition: transform var(--moving-time) var(--ease);
    }
  `,
})
export class EditedPhotoComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly imageService = inject(ImageService);
  private readonly colors = viewChild.required<ElementRef<SVGFilterElement>>('colors');

  readonly photo = input.required<LoadedPhoto>();
  /** Before the matrix is applied. */
  readonly size = input.required<Size>();
  readonly matrix = input.required<Matrix>();
  readonly filters = input.required<readonly ImageFilter[]>();
  /** There is no picture to be edited. */
  readonly failed = output<unknown>();

  /** From the coarsest to the sharpest, which covers the others once it is there. */
  protected readonly pictures = signal<readonly string[]>([]);
  protected readonly transform = computed(() => {
    const { a, b, c, d, e, f } = this.matrix();
    return `matrix(${a}, ${b}, ${c}, ${d}, ${e}, ${f})`;
  });

  /** Grows in steps, so that a zoom loads but a few times. */
  private readonly wantedSize = linkedSignal<number, Size<PX>>({
    source: computed(() => {
      const { a, b } = this.matrix();
      const shownScale = (this.size().width * Math.hypot(a, b)) / this.photo().exif.width;
      return Math.min(1, 2 ** Math.ceil(Math.log2(shownScale)));
    }),
    computation: (scale, previous) => {
      const size = roundSize(scaleSize(this.photo().exif, scale));
      return previous && previous.value.width >= size.width ? previous.value : size;
    },
  });

  constructor() {
    effect((onCleanup) => {
      const dimensions = this.wantedSize();
      const token = new CancellationToken();
      onCleanup(() => token.setCancelled());
      void untracked(() => this.load(dimensions, token));
    });
    effect(() => this.applyFilters(this.filters()));
  }

  /** The others would shine through where the photo is transparent. */
  protected async showOnly(address: string, { target }: Event): Promise<void> {
    await (target as HTMLImageElement).decode().catch(() => undefined);
    this.pictures.update((pictures) => pictures.slice(pictures.indexOf(address)));
  }

  protected drop(address: string, error: Event): void {
    this.pictures.update((pictures) => pictures.filter((picture) => picture !== address));
    this.fail(error);
  }

  private fail(error: unknown): void {
    if (this.pictures().length === 0) this.failed.emit(error);
    else logger.error('The photo stays less sharp than the screen', error);
  }

  private async load(dimensions: Size<PX>, token: CancellationToken): Promise<void> {
    const load = this.imageService.loadThumbnail({
      ...imagePropsOfPhoto(this.photo()),
      dimensions,
    });
    token.onCancel(() => load.cancel());
    try {
      const { imageRes } = await load;
      if (token.cancelled) return;
      this.pictures.update((pictures) => [...new Set([...pictures, imageRes])]);
    } catch (error) {
      if (!token.cancelled) this.fail(error);
    }
  }

  /** A new name each time: some web views do not notice what changes inside a filter. */
  private applyFilters(filters: readonly ImageFilter[]): void {
    const { nativeElement } = this.colors();
    nativeElement.id = `filter-${newUuid()}`;
    nativeElement.replaceChildren(...filtersToSvgElements(filters));
    this.host.style.filter = filters.length > 0 ? `url(#${nativeElement.id})` : '';
  }
}
