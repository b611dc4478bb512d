import { inject, Injectable } from '@angular/core';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import {
  CALENDAR_STRUCTURE_EDITOR_HISTORY_KEY,
  CalendarHistory,
} from '../project/calendar-history';
import { MonthLimit } from '../project/month-limit';

/** Puts photos into the months of the open calendar as long as there is room. */
@Injectable({ providedIn: 'root' })
export class CalendarStructureEditorActions extends StructureEditorActions {
  private readonly monthLimit = inject(MonthLimit);

  constructor() {
    inject(CalendarHistory);
    super(CALENDAR_STRUCTURE_EDITOR_HISTORY_KEY);
  }

  protected override change(write: () => void): boolean {
    return this.monthLimit.tryChange(() => super.change(write));
  }
}
