import { computed, inject, Injectable, type Signal } from '@angular/core';
import { type PhotoResource, photoDateOf } from '@/core/project-model/photo';
import type { StoredPhoto } from '@/core/project-model/stored-resources';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';

interface SelectedPhotos {
  /** In the order in which the photos were selected. */
  readonly selectedIds: readonly string[];
}

/** The photos of the project, as they are stored. */
@Injectable({ providedIn: 'root' })
export class ManualModePhotoGalleryStore extends EntityStore<StoredPhoto, SelectedPhotos> {
  constructor() {
    super('manual-mode-photo-gallery', { selectedIds: [] }, ({ id }) => id);
  }
}

type LabelsByPhoto = ReadonlyMap<string, ReadonlySet<string>>;

/** On which pages photos lie, by the labels of the pages. */
export interface ImageLocations {
  readonly photoLabels: LabelsByPhoto;
  readonly photoBackgroundLabels: LabelsByPhoto;
}

export interface ManualModePhotoGalleryTile {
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
export class ManualModePhotoGalleryQuery extends EntityQuery<StoredPhoto, SelectedPhotos> {
  constructor() {
    super(inject(ManualModePhotoGalleryStore));
  }

  readonly allResources = this.all;
  readonly allResourcesMap: Signal<ReadonlyMap<string, StoredPhoto>> = computed(
    () => this.state().entities,
  );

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
  ): Signal<readonly ManualModePhotoGalleryTile[]> {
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
