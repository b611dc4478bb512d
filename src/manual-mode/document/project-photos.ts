import { computed, inject, Injectable, type Signal } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { type EntityState, EntityStore } from '@/core/state/store';
import { arraysEqual } from '@/core/util/arrays';
import { type PhotoResource, photoDateOf } from '@/model/project/photo';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';

interface GalleryPhotos {
  /** In the order in which the photos were selected. */
  readonly selectedIds: readonly string[];
  /** These photos left the project, but stay in the store, since undo can bring them back. */
  readonly removedIds: readonly string[];
}

type GalleryState = EntityState<StoredPhoto> & GalleryPhotos;

/** The photos of the project, as they are stored. */
@Injectable({ providedIn: 'root' })
export class ProjectPhotosStore extends EntityStore<StoredPhoto, GalleryPhotos> {
  constructor() {
    super(
      'manual-mode-photo-gallery',
      'open-page-based',
      { selectedIds: [], removedIds: [] },
      ({ id }) => id,
    );
  }

  /** What undo and redo take out of the project is not selected any more. */
  protected override preUpdate(_previous: GalleryState, next: GalleryState): GalleryState {
    const { removedIds, selectedIds } = next;
    const present = selectedIds.filter((id) => !removedIds.includes(id));
    return arraysEqual(present, selectedIds) ? next : { ...next, selectedIds: present };
  }
}

type LabelsByPhoto = ReadonlyMap<string, ReadonlySet<string>>;

/** On which pages photos lie, by the labels of the pages. */
export interface ImageLocations {
  readonly photoLabels: LabelsByPhoto;
  readonly photoBackgroundLabels: LabelsByPhoto;
}

export interface ProjectPhotoTile {
  readonly id: string;
  readonly photoResource: PhotoResource;
  readonly usageCount: number;
  readonly imageLocationLabels: ReadonlySet<string>;
  readonly imageBackgroundLocationLabels: ReadonlySet<string>;
  readonly name: string;
  readonly dateTaken: number;
  readonly dateAdded: number;
}

const NOWHERE: ReadonlySet<string> = new Set();

@Injectable({ providedIn: 'root' })
export class ProjectPhotosQuery extends EntityQuery<StoredPhoto, GalleryPhotos> {
  constructor() {
    super(inject(ProjectPhotosStore));
  }

  private readonly entities = computed(() => this.state().entities);
  private readonly removedIds = computed(() => this.state().removedIds);
  readonly allResourcesMap: Signal<ReadonlyMap<string, StoredPhoto>> = computed(() =>
    this.entities().without(this.removedIds()),
  );
  readonly allResources: Signal<readonly StoredPhoto[]> = computed(() => [
    ...this.allResourcesMap().values(),
  ]);

  readonly selectedResourceIdsArray = computed(() => this.state().selectedIds);
  readonly selectedResourceIds: Signal<ReadonlySet<string>> = computed(
    () => new Set(this.selectedResourceIdsArray()),
  );

  readonly selectedResources = computed(() =>
    this.selectedResourceIdsArray().flatMap((id) => this.allResourcesMap().get(id) ?? []),
  );

  photoGalleryTiles(
    usageCounts: Signal<ReadonlyMap<string, number>>,
    locations: Signal<ImageLocations>,
    projectId: Signal<string>,
  ): Signal<readonly ProjectPhotoTile[]> {
    return computed(() => {
      const { photoLabels, photoBackgroundLabels } = locations();
      return this.allResources().map((stored) => {
        const { id } = stored;
        const photoResource = photoResourceMapper.backendToAutomaticMode(stored, projectId());
        return {
          id,
          photoResource,
          usageCount: usageCounts().get(id) ?? 0,
          imageLocationLabels: photoLabels.get(id) ?? NOWHERE,
          imageBackgroundLocationLabels: photoBackgroundLabels.get(id) ?? NOWHERE,
          name: photoResource.originalName,
          dateTaken: photoDateOf(photoResource),
          dateAdded: photoResource.dateAdded,
        };
      });
    });
  }
}
