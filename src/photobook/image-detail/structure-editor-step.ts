import { inject, Injectable } from '@angular/core';
import {
  type UndoRedoHistory,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import { arraysEqual } from '@/core/util/arrays';
import type { PagedProjectContent } from '@/projects/paged-projects/paged-project-store';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import type { ImageDetailVisit } from './photobook-image-detail-actions';

interface Before {
  readonly content: PagedProjectContent;
  readonly history: UndoRedoHistory;
}

/** One step among those of the chapters. Their screen gives the book its new pages. */
@Injectable()
export class StructureEditorStep implements ImageDetailVisit {
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private before: Before | undefined;

  begin(): void {
    const history = this.historyQuery.newSnapshotHistoryFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
    this.before = { content: this.projectQuery.content(), history: history.unwrap() };
  }

  commit(): void {
    const { before } = this;
    if (!before || arraysEqual(before.content, this.projectQuery.content())) return;
    this.historyPersistor.updateHistory(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY, before.history);
  }
}
