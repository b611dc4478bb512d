import { inject } from '@angular/core';
import type { FrontendProject } from '@/core/project-model/project';
import {
  type UndoRedoHistory,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import { arraysEqual } from '@/core/util/arrays';
import type { PagedProjectQuery } from '../paged-project-query';
import type { PagedProjectContent } from '../paged-project-store';
import type { ImageDetailVisit } from './paged-image-detail-actions';

interface Before {
  readonly content: PagedProjectContent;
  readonly history: UndoRedoHistory;
}

/** One step among those of the sections. Their screen gives the project its new pages. */
export class StructureEditorStep implements ImageDetailVisit {
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);
  private before: Before | undefined;

  constructor(
    private readonly historyKey: string,
    private readonly projectQuery: PagedProjectQuery<FrontendProject>,
  ) {}

  begin(): void {
    const history = this.historyQuery.newSnapshotHistoryFor(this.historyKey);
    this.before = { content: this.projectQuery.content(), history: history.unwrap() };
  }

  commit(): void {
    const { before } = this;
    if (!before || arraysEqual(before.content, this.projectQuery.content())) return;
    this.historyPersistor.updateHistory(this.historyKey, before.history);
  }
}
