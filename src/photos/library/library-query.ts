import { computed, inject, Injectable, type Signal, untracked } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import {
  combineValues$,
  constantValue$,
  distinctValue,
  mapValue,
  type ValueObservable,
  valueOf$,
  valueOfAll$,
  valueOfEntity$,
  valueOfMany$,
} from '@/core/state/value-observable';
import { arraysEqual, groupBy } from '@/core/util/arrays';
import { rememberLatest } from '@/core/util/remember';
import { SECTION_TITLE_SUFFIX, type Section } from '@/model/project/layout';
import { isPhotoEntry, type PlaceablePhoto, type PlaceableResource } from '@/model/project/library';
import { NO_GROUP_ID } from '@/model/project/photo';
import { ProjectQuery } from '@/projects/contracts/project-query';
import { type LibraryRoot, LibraryStore } from './library-store';
import { SectionQuery } from './section-store';

type PhotoGroups = ReadonlyMap<number, readonly PlaceablePhoto[]>;

const NO_PHOTOS: readonly PlaceablePhoto[] = [];

/**
 * The library of the open project. Lists and maps are made once for each change, whoever reads
 * them, and stay the same object while their entries do.
 */
@Injectable({ providedIn: 'root' })
export class LibraryQuery extends EntityQuery<PlaceableResource, LibraryRoot> {
  private readonly sectionQuery = inject(SectionQuery);
  private readonly ignoredPhotos$ =
    inject(ProjectQuery, { optional: true })?.ignoredPhotoGroupImages$ ?? constantValue$([]);

  constructor() {
    super(inject(LibraryStore));
  }

  readonly visibility$ = valueOf$(this, 'libraryVisibility');

  /** All entries in store order. */
  readonly images = this.all;
  readonly images$ = valueOfAll$(this);

  readonly imagesMap = computed(() => mapById(this.images()));
  readonly imagesAsMap$ = this.follow(this.imagesMap);
  readonly imagesAsRecord$ = this.follow(computed(() => Object.fromEntries(this.imagesMap())));

  readonly photos = computed(() => this.images().filter(isPhotoEntry), {
    equal: arraysEqual,
  });
  readonly photos$ = this.follow(this.photos);
  readonly photosAsRecord$ = this.follow(
    computed(() => Object.fromEntries(mapById(this.photos()))),
  );

  readonly selectedPhotos = computed(() => this.photos().filter(({ selected }) => selected), {
    equal: arraysEqual,
  });
  readonly selectedPhotos$ = this.follow(this.selectedPhotos);

  private readonly selectedImagesInSelectedSections = computed(
    () => {
      const left = new Set(this.sectionQuery.sections().flatMap(idsLeftOut));
      return this.images().filter(({ id, selected }) => selected && !left.has(id));
    },
    { equal: arraysEqual },
  );
  readonly selectedImagesInSelectedSections$ = combineValues$([
    this.images$,
    this.sectionQuery.sections$,
  ]).pipe(
    mapValue(() => untracked(this.selectedImagesInSelectedSections)),
    distinctValue(),
  );

  /** Photos that look alike, by their group. */
  readonly photoGroups$ = combineValues$([this.photos$, this.ignoredPhotos$]).pipe(
    mapValue(rememberLatest(groupsOf)),
    distinctValue(),
  );

  imageById$(id: string): ValueObservable<PlaceableResource | undefined> {
    return valueOfEntity$(this, id);
  }

  photoById$(id: string): ValueObservable<PlaceablePhoto | undefined> {
    return this.imageById$(id).pipe(
      mapValue((entry) => (entry && isPhotoEntry(entry) ? entry : undefined)),
    );
  }

  /** In the order of the ids. */
  photosByIds$(ids: readonly string[]): ValueObservable<readonly PlaceablePhoto[]> {
    return valueOfMany$(this, ids).pipe(
      mapValue((entries) => entries.filter(isPhotoEntry)),
      distinctValue(arraysEqual),
    );
  }

  photosByGroup$(groupId: number): ValueObservable<readonly PlaceablePhoto[]> {
    return this.photoGroups$.pipe(
      mapValue((groups) => groups.get(groupId) ?? NO_PHOTOS),
      distinctValue(arraysEqual),
    );
  }

  private follow<T>(source: Signal<T>): ValueObservable<T> {
    return valueOf$(this, () => untracked(source));
  }
}

function mapById<Entry extends { readonly id: string }>(
  entries: readonly Entry[],
): ReadonlyMap<string, Entry> {
  return new Map(entries.map((entry) => [entry.id, entry]));
}

function idsLeftOut({ id, items, selected }: Section): readonly string[] {
  return selected ? [] : [...items, id + SECTION_TITLE_SUFFIX];
}

function groupsOf([photos, ignoredIds]: readonly [
  readonly PlaceablePhoto[],
  readonly string[],
]): PhotoGroups {
  const ignored = new Set(ignoredIds);
  const groupIdOf = ({ resource }: PlaceablePhoto) => resource.structureData.groupId;
  return groupBy(
    photos.filter((photo) => groupIdOf(photo) !== NO_GROUP_ID && !ignored.has(photo.id)),
    groupIdOf,
  );
}
