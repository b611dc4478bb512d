import { inject, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { ManualModeHistory } from '../../document/history';
import { centerOf } from '../../document/new-nodes';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { uncoveredThings } from '../../smart-layout/covered-things';
import { ManualModeAddResourcesPersistor } from '../../view/add-positions';
import { ManualModeZIndexPersistor } from '../arrange/manual-mode-z-index-persistor';

/** Brings photos on the shown page, and into the gallery where they are not there yet. */
@Injectable({ providedIn: 'root' })
export class ManualModeAddPhotosActions {
  private readonly history = inject(ManualModeHistory);
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly zIndexPersistor = inject(ManualModeZIndexPersistor);
  private readonly addResourcesPersistor = inject(ManualModeAddResourcesPersistor);
  private readonly galleryActions = inject(ProjectPhotosActions);

  /** Adds new nodes, and changes those in which photos were placed. */
  addPhotoComponentsToProject(
    added: readonly PhotoNode[],
    photos: readonly StoredPhoto[],
    filled: readonly PhotoNode[] = [],
  ): void {
    this.history.step(() => {
      this.galleryActions.addResources(photos);
      this.persistor.updateNodes(filled);
      const before = this.query.nodes();
      this.zIndexPersistor.addNodesToFront(added);
      this.persistor.updateNodes(uncoveredThings(before, this.query.nodes(), added));
      this.galleryActions.clearSelectedResources();
      const last = added.at(-1);
      if (last) this.addResourcesPersistor.setLastAddedPhotoPosition(centerOf(last));
    });
  }
}
