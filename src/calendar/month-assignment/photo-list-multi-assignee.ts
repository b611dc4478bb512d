import { Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import type { LoadedPhoto } from '@/model/project/photo';
import {
  focusNeighbourOf,
  PhotoGridScrollConfig,
} from '@/photos/choosing/albums/photo-grid-layout';
import { imagePropsOfPhoto } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { keepFocusIn, nearestTo } from '@/ui/scroll/keep-focus';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import type { PhotoAssignments } from './manual-assignment-entry';

/** Thousands of photos, each of which can be given to any number of assignees. */
@Component({
  selector: 'lv-photo-list-multi-assignee',
  imports: [ImageLoadingComponent, VirtualScrollDirective, VirtualScrollHostComponent],
  templateUrl: './photo-list-multi-assignee.html',
  styleUrl: './photo-list-multi-assignee.css',
})
export class PhotoListMultiAssignee {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly images = input<readonly LoadedPhoto[]>([]);
  readonly selection = input<PhotoAssignments>(new Map());
  /** The one that a press gives the photo to, or takes it from. */
  readonly currentAssignee = input.required<string>();
  /** What all photos would be given to; the owner may refuse it. */
  readonly selectionChange = output<PhotoAssignments>();

  protected readonly config = new PhotoGridScrollConfig();
  protected readonly imagePropsOf = imagePropsOfPhoto;
  /** The tab key stops at one photo only, or it would never get past them. */
  protected readonly tabStop = signal(0);

  constructor() {
    keepFocusIn(this.element, () => this.drawnPhotos());
    const observer = new MutationObserver(() => this.keepTabStop());
    observer.observe(this.element, { childList: true, subtree: true });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected assigneesOf({ id }: LoadedPhoto): readonly string[] {
    return this.selection().get(id) ?? [];
  }

  protected toggleCurrentAssignee(photo: LoadedPhoto): void {
    const [assignees, current] = [this.assigneesOf(photo), this.currentAssignee()];
    const changed = assignees.includes(current)
      ? assignees.filter((assignee) => assignee !== current)
      : [...assignees, current];
    this.selectionChange.emit(new Map(this.selection()).set(photo.id, changed));
  }

  protected moveFocus(event: KeyboardEvent, index: number, columns: number): void {
    focusNeighbourOf(index, event, this.element, columns);
  }

  /** One that has scrolled out of what is drawn leaves its part to a photo in view. */
  private keepTabStop(): void {
    if (this.element.querySelector('[tabindex="0"]')) return;
    const middleOfWindow = new DOMRect(innerWidth / 2, innerHeight / 2);
    const tile = nearestTo(middleOfWindow, this.drawnPhotos())?.closest<HTMLElement>('.tile');
    if (tile) this.tabStop.set(Number(tile.dataset['index']));
  }

  private drawnPhotos(): Iterable<HTMLElement> {
    return this.element.querySelectorAll<HTMLElement>('[role="checkbox"]');
  }
}
