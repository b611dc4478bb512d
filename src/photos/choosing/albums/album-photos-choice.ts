import { computed, signal } from '@angular/core';
import { isAlbumSelectionEmpty } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import type { AlbumPhotosSelection } from './album-photos-selection';

interface ChoiceRules {
  readonly isMultiSelection: boolean;
  readonly maxSelectablePhotos: number | undefined;
}

/** The photos of one album, and which of them the customer takes. */
export class AlbumPhotosChoice {
  private takesAll: boolean;
  private readonly changed = signal(false);
  private readonly shown = signal<readonly LoadedPhoto[]>([]);
  private readonly selected = signal<ReadonlySet<string>>(new Set());

  /** The newest first. */
  readonly photos = this.shown.asReadonly();
  readonly selectedIds = this.selected.asReadonly();
  readonly hasChanges = this.changed.asReadonly();
  readonly isAllSelected = computed(
    () => this.photos().length > 0 && this.selectedIds().size === this.photos().length,
  );
  /** To take nothing makes sense only where something was taken. */
  readonly canBeTaken = computed(
    () => this.selectedIds().size > 0 || !isAlbumSelectionEmpty(this.before),
  );

  constructor(
    private readonly before: AlbumPhotosSelection,
    private readonly rules: ChoiceRules,
  ) {
    this.takesAll = before.selectAll;
    this.selected.set(idsOf(before.selectedImages));
  }

  /** Also after the album has changed: what was taken and is still there stays taken. */
  show(oldestFirst: readonly LoadedPhoto[]): void {
    const taken = this.selected();
    this.shown.set(oldestFirst.toReversed());
    this.selected.set(idsOf(oldestFirst.filter(({ id }) => this.takesAll || taken.has(id))));
  }

  selectAll(takesAll: boolean): void {
    this.takesAll = takesAll;
    this.changed.set(true);
    this.selected.set(idsOf(takesAll ? this.photos() : []));
  }

  /** Answers false when there is no room for another photo. */
  toggle({ id }: LoadedPhoto): boolean {
    const { isMultiSelection, maxSelectablePhotos = Infinity } = this.rules;
    const selected = new Set(isMultiSelection || this.selected().has(id) ? this.selected() : []);
    if (selected.delete(id)) this.takesAll = false;
    else if (selected.size < maxSelectablePhotos) selected.add(id);
    else return false;
    this.changed.set(true);
    this.selected.set(selected);
    return true;
  }

  /** The photos are the oldest first. */
  result(): AlbumPhotosSelection {
    if (!this.hasChanges()) return this.before;
    const selectedImages = this.photos().filter(({ id }) => this.selected().has(id));
    return {
      ...this.before,
      selectAll: this.takesAll,
      selectedImages: selectedImages.toReversed(),
    };
  }
}

function idsOf(photos: readonly LoadedPhoto[]): ReadonlySet<string> {
  return new Set(photos.map(({ id }) => id));
}
