import { computed, inject, Injectable } from '@angular/core';
import { ManualModeSwapPersistor, ManualModeSwapQuery } from '../../view/swap';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';
import { SelectedPhotoQuery } from './selected-photo-query';

/** Lets the selected photo wait for another one to change places with, or no longer. */
@Injectable({ providedIn: 'root' })
export class ToggleSwapModeAction implements UserAction {
  private readonly selectedPhoto = inject(SelectedPhotoQuery).node;
  private readonly swapNodeId = inject(ManualModeSwapQuery).swapNodeId;
  private readonly swapPersistor = inject(ManualModeSwapPersistor);

  readonly canExecute = computed(() => this.selectedPhoto() !== undefined);

  __execute(_event: ManualModeUserActionEvent): void {
    const photo = this.selectedPhoto();
    if (photo && this.swapNodeId() === undefined) this.swapPersistor.setSwapData(photo.id);
    else this.swapPersistor.clearSwapData();
  }
}
