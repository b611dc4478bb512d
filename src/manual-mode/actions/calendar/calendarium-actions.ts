import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { CalendarColors } from '@/model/calendar-tables';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import type { CalendariumReference } from '@/rendering/calendar-grids/calendariums';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type AnyCalendariumNode,
  convertCalendariumNode,
  replaceCalendariumOfNode,
  withCalendariumColors,
  withCalendariumColorsOf,
} from '../../document/calendarium-conversion';
import { ManualModeCalendariumQuery } from '../../document/calendarium-query';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import {
  SmartLayoutAction,
  SmartLayoutOnAllPagesAction,
} from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';
import { UserActionRunner } from '../user-action-runner';

/** Shows the month of the shown page in another grid. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendariumSelectionAction')
export class CalendariumSelectionAction extends EditingAction<CalendariumReference> {
  private readonly calendariumQuery = inject(CalendariumQuery);
  private readonly grid = inject(ManualModeCalendariumQuery).selectedPageCalendariumNode;

  protected readonly analyticsEvent = AnalyticsEvent.CALENDAR_SELECTION;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;
  /** The new grid leaves another part of the page to the photos. */
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(reference: CalendariumReference): Promise<void> {
    const product = this.query.selectedProduct();
    const design = await this.calendariumQuery.fetchCalendariumConfiguration(reference, product);
    const grid = this.grid();
    if (!grid || !design) return;
    const nodes = this.query.nodes();
    const changed = replaceCalendariumOfNode(nodes, grid, convertCalendariumNode(grid, design));
    if (changed !== nodes) this.history.step(() => this.persistor.setNodes(changed));
  }
}

/** Gives the grid of the shown page some other colours. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendariumChangeSettingsAction')
export class CalendariumChangeSettingsAction extends EditingAction<Partial<CalendarColors>> {
  private readonly grid = inject(ManualModeCalendariumQuery).selectedPageCalendariumNode;

  protected readonly analyticsEvent = AnalyticsEvent.CALENDAR_COLOR;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;

  protected override edit(colors: Partial<CalendarColors>): void {
    const grid = this.grid();
    const colored = grid && withCalendariumColors(grid, colors);
    if (colored && colored !== grid) this.history.step(() => this.persistor.updateNodes([colored]));
  }
}

/** What is left out stays as each grid has it. */
export interface CalendariumForAll {
  readonly design?: CalendariumReference | undefined;
  readonly colors?: Partial<CalendarColors> | undefined;
  /** The grid whose colours all others get. */
  readonly colorsOf?: AnyCalendariumNode | undefined;
}

/** Makes all months look alike. Answers whether that has changed any of them. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarApplyToAllCalendariumsAction')
export class CalendarApplyToAllCalendariumsAction implements UserAction<
  CalendariumForAll,
  boolean
> {
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly calendariums = inject(ManualModeCalendariumQuery);
  private readonly calendariumQuery = inject(CalendariumQuery);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly runner = inject(UserActionRunner);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;
  readonly followupActions = [inject(SmartLayoutOnAllPagesAction)];

  async __execute(event: ManualModeUserActionEvent, wanted: CalendariumForAll): Promise<boolean> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CALENDAR_APPLY_TO_ALL, event);
    if (wanted.design && !(await this.mayReplaceDesigns())) return false;
    const change = await this.changeFor(wanted);
    const nodes = this.query.nodes();
    const changed = this.calendariums
      .allCalendariumNodes()
      .reduce((result, grid) => replaceCalendariumOfNode(result, grid, change(grid)), nodes);
    if (changed === nodes) return false;
    this.history.step(() => this.persistor.setNodes(changed));
    return true;
  }

  private async changeFor({ design, colors = {}, colorsOf }: CalendariumForAll) {
    const product = this.query.selectedProduct();
    const configuration =
      design && (await this.calendariumQuery.fetchCalendariumConfiguration(design, product));
    const shownColors = colorsOf && (await this.calendariums.shownColorsOf(colorsOf));
    return (grid: AnyCalendariumNode): AnyCalendariumNode => {
      if (design && !configuration) return grid;
      const designed = configuration ? convertCalendariumNode(grid, configuration) : grid;
      return colorsOf && shownColors
        ? withCalendariumColorsOf(designed, colorsOf, shownColors)
        : withCalendariumColors(designed, colors);
    };
  }

  private async mayReplaceDesigns(): Promise<boolean> {
    const text = (key: string) => String(this.translateService.instant(key));
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ConfirmDialogComponent, {
        title: text('MANUAL_MODE.CALENDAR.APPLY_TO_ALL'),
        text: text('MANUAL_MODE.CALENDAR.APPLY_DIALOG.TEXT'),
        confirmLabel: text('MANUAL_MODE.CALENDAR.APPLY_DIALOG.APPLY'),
        denyLabel: text('COMMON.CANCEL'),
      }),
    );
    return answer === ConfirmDialogResult.CONFIRMED;
  }
}
