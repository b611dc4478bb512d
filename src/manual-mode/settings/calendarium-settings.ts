import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { deepEqual } from '@/core/util/equality';
import type { CalendarColors } from '@/model/calendar-tables';
import { CalendariumSelectionEntryComponent } from '@/rendering/calendar-grids/calendarium-selection-entry';
import type { CalendariumReference } from '@/rendering/calendar-grids/calendariums';
import { TabTitles } from '@/ui/controls/tabs/tab-titles';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { IconInfo } from '@/ui/icons/common-icons';
import { IconCalendarium } from '@/ui/icons/design-icons';
import {
  CalendarApplyToAllCalendariumsAction,
  CalendariumSelectionAction,
} from '../actions/calendar/calendarium-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { command } from '../commands/command';
import { CommandMenuService } from '../commands/command-menu';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { Gallery, type GalleryForm } from '../galleries/frame/gallery';
import { GalleryTile } from '../galleries/frame/gallery-tile';
import { ManualModeActiveTabsPersistor, ManualModeActiveTabsQuery } from '../view/active-tabs';
import { CalendariumColors } from './calendarium-colors';

const TABS = [
  ['CALENDARIUM', 'MANUAL_MODE.CALENDAR.TABS.CALENDARIUMS'],
  ['COLORS', 'COLORS.NAME'],
] as const;

/** The grid of the shown month: how it looks, and in which colours. */
@Component({
  selector: 'lv-sidebar-calendar-settings',
  imports: [
    CalendariumColors,
    CalendariumSelectionEntryComponent,
    Gallery,
    GalleryTile,
    IconInfo,
    TabTitles,
    TranslatePipe,
  ],
  templateUrl: './calendarium-settings.html',
  styleUrl: './calendarium-settings.css',
  host: { '[class.row]': 'isRow()' },
})
export class CalendariumSettings {
  private readonly runner = inject(UserActionRunner);
  private readonly selectionAction = inject(CalendariumSelectionAction);
  private readonly applyToAllAction = inject(CalendarApplyToAllCalendariumsAction);
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);
  private readonly menuService = inject(CommandMenuService);
  private readonly translateService = inject(TranslateService);
  private readonly selectedPage = inject(ManualModePageQuery).selectedPageNode;

  readonly form = input<GalleryForm>('sidebar');

  protected readonly query = inject(ManualModeCalendariumQuery);
  protected readonly product = inject(ManualModeQuery).selectedProduct;
  protected readonly tab = inject(ManualModeActiveTabsQuery).activeCalendariumSettingsTab;
  protected readonly sidebarTab = SidebarTab.CALENDARIUM;
  protected readonly isRow = computed(() => this.form() === 'row');
  private readonly event = computed(() => ({
    source: this.isRow() ? AnalyticsEventSource.MOBILE_BOTTOM_BAR : AnalyticsEventSource.SIDEBAR,
  }));
  /** Its palette needs the place of the tabs where there is little. */
  protected readonly editedColor = signal<keyof CalendarColors | undefined>(undefined);
  /** The designs are shown on pages like the present one. */
  protected readonly aspectRatio = computed(() => {
    const { width, height } = this.selectedPage().common.position;
    return width / height;
  });
  protected readonly tabs = computed(() =>
    TABS.map(([id, title]) => ({
      title: String(this.translateService.instant(title)),
      dataCy: null,
      active: id === this.tab(),
    })),
  );

  private designOfMenu: CalendariumReference | undefined;
  private readonly commands = [
    command(
      CalendariumSelectionAction,
      { icon: IconCalendarium, text: 'MANUAL_MODE.CALENDAR.APPLY' },
      () => this.designOfMenu as CalendariumReference,
    ),
    command(
      CalendarApplyToAllCalendariumsAction,
      { icon: IconCalendarium, text: 'MANUAL_MODE.CALENDAR.APPLY_TO_ALL' },
      () => ({ design: this.designOfMenu }),
    ),
  ];

  protected readonly designs = this.query.namedCalendariums;
  protected readonly keyOf = keyOf;

  protected isChosen(design: CalendariumReference): boolean {
    return deepEqual(design, this.query.selectedPageCalendariumReference());
  }

  protected showTab(index: number): void {
    const [id] = TABS[index] ?? TABS[0];
    this.activeTabsPersistor.setActiveCalendariumSettingsTab(id);
  }

  protected async choose(design: CalendariumReference): Promise<void> {
    await this.runner.run(this.selectionAction, this.event(), design);
  }

  protected openMenu(event: MouseEvent, design: CalendariumReference): void {
    this.designOfMenu = design;
    this.menuService.open(event, [this.commands]);
  }

  /** What the customer looks at: the designs, or the colours. */
  protected async applyToAll(): Promise<void> {
    const wanted =
      this.tab() === 'COLORS'
        ? { colorsOf: this.query.selectedPageCalendariumNode() }
        : { design: this.query.selectedPageCalendariumReference() };
    await this.runner.run(this.applyToAllAction, this.event(), wanted);
  }
}

function keyOf({ calendarium: design }: { readonly calendarium: CalendariumReference }): string {
  return design.type === 'old' ? design.calendariumModelId : design.bundleId;
}
