import type { UndoRedoHistory } from '@/core/state/undo-redo-history';
import type { WorkHistory } from '@/core/state/work-history';
import type { ImageDetailVisit } from './paged-image-detail-actions';

/** One step among those of the sections. Their screen gives the project its new pages. */
export class StructureEditorStep implements ImageDetailVisit {
  private before: UndoRedoHistory | undefined;

  constructor(private readonly history: WorkHistory) {}

  begin(): void {
    this.before = this.history.snapshot();
  }

  commit(): void {
    if (this.before) this.history.step(() => {}, this.before);
  }
}
