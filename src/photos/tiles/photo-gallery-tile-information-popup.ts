import {
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PopperExisting } from '@/ui/popup/popper-existing';
import { Teleport } from '@/ui/toast/teleport';

const DELAY = 750;

/** Tells a photo's name and where it is used while a mouse rests on it. */
@Component({
  selector: 'lv-photo-gallery-tile-information-popup',
  imports: [PopperExisting, Teleport, TranslatePipe],
  templateUrl: './photo-gallery-tile-information-popup.html',
  styleUrl: './photo-gallery-tile-information-popup.css',
})
export class PhotoGalleryTileInformationPopupComponent {
  private readonly isPhone = inject(IsDisplayService).isPhone;
  private timer: ReturnType<typeof setTimeout> | undefined;

  readonly name = input.required<string>();
  readonly imageLocationLabels = input.required<ReadonlySet<string>>();
  readonly imageBackgroundLocationLabels = input.required<ReadonlySet<string>>();

  protected readonly isShown = signal(false);
  protected readonly popup = viewChild<ElementRef<HTMLElement>>('popup');

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** A finger that rests on a photo is about to drag it. */
  protected enter({ pointerType }: PointerEvent): void {
    if (this.isPhone || pointerType === 'touch') return;
    this.timer = setTimeout(() => this.isShown.set(true), DELAY);
  }

  protected leave(): void {
    clearTimeout(this.timer);
    this.isShown.set(false);
  }

  protected join(labels: ReadonlySet<string>): string {
    return [...labels].join(', ');
  }
}
