import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ManualModePageQuery } from '../../document/page-query';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSelectionQuery } from '../../view/selection';

/** A photo of the customer that shows what borders look like. */
@Injectable({ providedIn: 'root' })
export class SamplePhotoQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);

  /** The selected one, else one of the page, else any. */
  private readonly storedPhoto = computed(() => {
    const onPage = pageChildren(this.query.nodes(), this.pageQuery.selectedPageId());
    const photos = [...this.selectionQuery.selectedPhotos(), ...onPage].flatMap((node) =>
      this.photoOf(node),
    );
    return photos[0] ?? this.galleryQuery.allResources()[0];
  });
  readonly photo = computed(() => {
    const stored = this.storedPhoto();
    return stored && photoResourceMapper.backendToAutomaticMode(stored, this.query.projectId());
  });

  private photoOf(node: ManualModeNode) {
    if (!isFramePhotoNode(node)) return [];
    const { resourceId = '' } = node.custom.projectPageResource;
    return this.galleryQuery.allResourcesMap().get(resourceId) ?? [];
  }
}
