import { computed, inject, Injectable } from '@angular/core';
import { IconCalendarium } from '@/ui/icons/design-icons';
import { CalendarApplyToAllCalendariumsAction } from '../actions/calendar/calendarium-actions';
import { ManualModeCalendariumQuery } from '../model/manual-mode-calendarium-query';
import { ManualModeSelectionQuery } from '../model/manual-mode-selection';
import { command, submenu } from './command';

/** What customers do with the grid of the shown month. */
@Injectable({ providedIn: 'root' })
export class CalendariumCommands {
  private readonly query = inject(ManualModeCalendariumQuery);
  private readonly selectedNodeIds = inject(ManualModeSelectionQuery).selectedNodeIds;

  readonly applyToAll = command(
    CalendarApplyToAllCalendariumsAction,
    {
      icon: IconCalendarium,
      text: 'MANUAL_MODE.CALENDAR.APPLY_TO_ALL',
      done: 'MANUAL_MODE.TOAST.APPLY_CALENDARIUM_TO_ALL_PAGES',
      canRun: computed(() => this.query.selectedPageCalendariumNode() !== undefined),
    },
    () => ({
      design: this.query.selectedPageCalendariumReference(),
      colors: this.query.selectedPageCalendariumColors(),
    }),
  );

  /** For menus that also tell of what is selected, which a grid never is. */
  readonly calendarium = submenu(
    {
      icon: IconCalendarium,
      text: 'MANUAL_MODE.CONTEXT_MENU.CALENDARIUM',
      isOffered: computed(() => this.selectedNodeIds().length === 0 && this.applyToAll.canRun()),
    },
    [[this.applyToAll]],
  );
}
