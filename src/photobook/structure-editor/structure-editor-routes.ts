import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';
import { beginPhotobookVisit, commitPhotobookVisit } from '../project/photobook-visit';
import { StructureEditorComponent } from './structure-editor';

/** What was undone in another visit is over. */
const resetStructureEditorHistory: CanActivateFn = () => {
  inject(UndoRedoHistoryPersistor).resetFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  return true;
};

export const structureEditorRoutes: Routes = [
  {
    path: '',
    canActivate: [beginPhotobookVisit, resetStructureEditorHistory],
    canDeactivate: [commitPhotobookVisit],
    children: [{ path: '', pathMatch: 'full', component: StructureEditorComponent }],
  },
];
