import { computed, inject, Injectable } from '@angular/core';
import { IconCalendarium } from '@/ui/icons/design-icons';
import { CalendarApplyToAllCalendariumsAction } from '../actions/calendar/calendarium-actions';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';
import { ManualModeSelectionQuery } from '../view/selection';
import { command } from './command';

/** What customers do with the grid of the shown month. */
@Injectable({ providedIn: 'root' })
export class CalendariumCommands {
  private readonly query = inject(ManualModeCalendariumQuery);
  private readonly selectedNodeIds = inject(ManualModeSelectionQuery).selectedNodeIds;

  private readonly hasGrid = computed(() => this.query.selectedPageCalendariumNode() !== undefined);

  readonly applyToAll = command(
    CalendarApplyToAllCalendariumsAction,
    {
      icon: IconCalendarium,
      text: 'MANUAL_MODE.CONTEXT_MENU.CALENDARIUM',
      done: 'MANUAL_MODE.TOAST.APPLY_CALENDARIUM_TO_ALL_PAGES',
      // Menus also tell of what is selected, which a grid never is.
      isOffered: computed(() => this.hasGrid() && this.selectedNodeIds().length === 0),
      canRun: this.hasGrid,
    },
    () => ({
      design: this.query.selectedPageCalendariumReference(),
      colorsOf: this.query.selectedPageCalendariumNode(),
    }),
  );
}
