import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { CalendarColors } from '@/model/calendar-tables';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { CALENDARIUM_COLOR_LABELS } from '@/rendering/calendar-grids/calendar-settings';
import { ButtonClose } from '@/ui/controls/buttons/buttons';
import { ColorSelector, ColorSelectorGridSize } from '@/ui/controls/colors/color-selector';
import { IconCalendarium } from '@/ui/icons/design-icons';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import {
  CalendarApplyToAllCalendariumsAction,
  CalendariumChangeSettingsAction,
} from '../actions/calendar/calendarium-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ColorPickerPopup } from '../colors/color-picker-popup';
import { command } from '../commands/command';
import { CommandMenuService } from '../commands/command-menu';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';
import { ManualModeQuery } from '../document/query';
import type { GalleryForm } from '../galleries/frame/gallery';

type ColorName = keyof CalendarColors;

/** The colours of the shown month's grid. In a row, the palette takes their place for a while. */
@Component({
  selector: 'lv-calendarium-color',
  imports: [ButtonClose, ColorPickerPopup, ColorSelector, ScrollsSideways, TranslatePipe],
  templateUrl: './calendarium-colors.html',
  styleUrl: './calendarium-colors.css',
})
export class CalendariumColors {
  private readonly runner = inject(UserActionRunner);
  private readonly changeAction = inject(CalendariumChangeSettingsAction);
  private readonly menuService = inject(CommandMenuService);
  private readonly shopColors = inject(PredefinedColors);
  private readonly query = inject(ManualModeQuery);
  private readonly gridColors = inject(ManualModeCalendariumQuery).selectedPageCalendariumColors;

  readonly form = input.required<GalleryForm>();
  readonly editedName = model<ColorName>();

  protected readonly gridSize = ColorSelectorGridSize.MOBILE_BOTTOM;
  protected readonly palette = this.shopColors.colors;
  protected readonly customColors = computed(() => this.query.metadata().customColors);
  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly colors = computed(() =>
    CALENDARIUM_COLOR_LABELS.map(([name, label]) => ({
      name,
      label,
      value: this.gridColors()?.[name] ?? '',
    })),
  );
  protected readonly edited = computed(() =>
    this.colors().find(({ name }) => name === this.editedName()),
  );

  private colorOfMenu: Partial<CalendarColors> = {};
  private readonly commands = [
    command(
      CalendarApplyToAllCalendariumsAction,
      { icon: IconCalendarium, text: 'MANUAL_MODE.CALENDAR.APPLY_TO_ALL' },
      () => ({ colors: this.colorOfMenu }),
    ),
  ];

  constructor() {
    void this.shopColors.load();
  }

  protected async change(name: ColorName, color: string): Promise<void> {
    const event = { source: AnalyticsEventSource.SIDEBAR };
    await this.runner.run(this.changeAction, event, { [name]: color });
  }

  protected openMenu(event: MouseEvent, name: ColorName, color: string): void {
    this.colorOfMenu = { [name]: color };
    this.menuService.open(event, [this.commands]);
  }
}
