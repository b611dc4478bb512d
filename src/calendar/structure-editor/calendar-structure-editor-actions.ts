import { inject, Injectable } from '@angular/core';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import { CalendarHistory } from '../project/calendar-history';
import { MonthLimit } from '../project/month-limit';

/** Puts photos into the months of the open calendar as long as there is room. */
@Injectable({ providedIn: 'root' })
export class CalendarStructureEditorActions extends StructureEditorActions {
  private readonly monthLimit = inject(MonthLimit);

  constructor() {
    super(inject(CalendarHistory).sections);
  }

  protected override change(write: () => void): boolean {
    return this.monthLimit.tryChange(() => super.change(write));
  }
}
