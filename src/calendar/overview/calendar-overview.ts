import { Component, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { UserSupportFlags } from '@/core/user-support';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';
import { monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import { ManualModeSwitch } from '@/projects/overview/manual-mode-switch';
import { OVERVIEW_KIND, type OverviewKind } from '@/projects/overview/overview-kind';
import { OverviewPages } from '@/projects/overview/overview-pages';
import { ProjectOverview } from '@/projects/overview/project-overview';
import { PagedProjectPersistor } from '@/projects/paged-projects/paged-project-store';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { FtusQuery } from '@/ui/user-support/ftus-store';
import { CalendarHistory } from '../project/calendar-history';
import { type CalendarPage, CalendarPagesQuery } from '../project/calendar-pages-query';
import { CalendarProjectPersistor } from '../project/calendar-project-store';
import { CalendarOverviewSectionMarker } from './calendar-overview-section-marker';
import { LeftOutPhotosMessage } from './left-out-photos-message';

const calendarOverview: OverviewKind = {
  history: CalendarHistory,
  previewLabel: 'CALENDAR.PRINT_PREVIEW.LABEL',
  previewIcon: 'calendar',
  helpId: 'calendar-overview',
  bleedHelp: {
    key: UserSupportFlags.CALENDAR_OVERVIEW_USER_SUPPORT_BLEED,
    type: 'BLEED',
    finishType: 'EXPLICIT',
    screenSize: 'ALL',
    descriptionKey: 'BLEED.DESCRIPTION_CALENDAR',
    infoDescriptionKey: 'BLEED.MORE.DESCRIPTION_CALENDAR',
    labelDescriptionKey: 'MANUAL_MODE.BLEED_INFO_CALENDAR',
    bleedImageResource: 'ftus-border-bleed-calendar',
  },
  /** Who has learned it from a book knows it here, too. */
  organizeHelp: {
    key: UserSupportFlags.PHOTOBOOK_OVERVIEW_USER_SUPPORT_SHOWN,
    type: 'GENERIC_MANUAL_MODE',
    finishType: 'IMMEDIATE',
    screenSize: 'ALL',
    descriptionKey: 'STRUCTURE.FTUS.DESCRIPTION',
    selector: '[data-ftus-organize]',
  },
};

/** The home of a calendar: its cover and its months, and the ways to change them. */
@Component({
  selector: 'lv-calendar-overview',
  imports: [CalendarOverviewSectionMarker, DesktopWebSidebar, OverviewPages, ProjectOverview],
  template: `
    <lv-project-overview>
      @if (isDesktop()) {
        <lv-desktop-web-sidebar
          overview-sidebar
          [sidebarMode]="sidebarMode"
          (switchToManualMode)="manualModeSwitch.switchToManualMode()"
        />
      }
      <ng-container *lvOverviewPages="let page of pages(); let index = index; nameOf: nameOf">
        @if (page.calendarDate; as date) {
          <lv-calendar-overview-section-marker [date]="date" [pageIndex]="index" />
        }
      </ng-container>
    </lv-project-overview>
  `,
  providers: [
    { provide: OVERVIEW_KIND, useValue: calendarOverview },
    { provide: PagedProjectPersistor, useExisting: CalendarProjectPersistor },
  ],
})
export class CalendarOverview {
  private readonly translateService = inject(TranslateService);
  private readonly isHelpDone = toSignal(inject(FtusQuery).ftusDone$(calendarOverview.helpId));
  private readonly leftOutPhotosMessage = inject(LeftOutPhotosMessage);

  protected readonly manualModeSwitch = inject(ManualModeSwitch);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly sidebarMode = SidebarMode.CALENDAR_OVERVIEW;
  protected readonly pages = inject(CalendarPagesQuery).pages;
  protected readonly nameOf = ({ calendarDate }: CalendarPage): string => {
    const key = calendarDate
      ? monthTranslationKey(partsOfDay(calendarDate).month)
      : 'CALENDAR.PRINT_PREVIEW.COVER';
    return String(this.translateService.instant(key));
  };

  constructor() {
    effect(() => {
      if (this.isHelpDone()) untracked(() => this.leftOutPhotosMessage.show());
    });
  }
}
