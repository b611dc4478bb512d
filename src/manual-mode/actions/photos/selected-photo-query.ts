import { computed, inject, Injectable } from '@angular/core';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { hasSingleElement } from '@/core/util/arrays';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ManualModeSelectionQuery } from '../../view/selection';

/** The photo that is selected alone. */
@Injectable({ providedIn: 'root' })
export class SelectedPhotoQuery {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);

  readonly node = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return hasSingleElement(nodes) && isFilledPhotoNode(nodes[0]) ? nodes[0] : undefined;
  });
  readonly storedPhoto = computed(() => {
    const { resourceId = '' } = this.node()?.custom.projectPageResource ?? {};
    return this.galleryQuery.allResourcesMap().get(resourceId);
  });
}
