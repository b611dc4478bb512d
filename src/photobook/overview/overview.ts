import { Component, inject, signal, viewChild } from '@angular/core';
import { UserSupportFlags } from '@/core/user-support';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';
import { ManualModeSwitch } from '@/projects/overview/manual-mode-switch';
import { OVERVIEW_KIND, type OverviewKind } from '@/projects/overview/overview-kind';
import { ProjectOverview } from '@/projects/overview/project-overview';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { RememberScroll } from '@/ui/scroll/remember-scroll';
import { PHOTOBOOK_HISTORY_KEY } from '../project/photobook-history';
import {
  PhotobookProjectPersistor,
  PhotobookProjectQuery,
} from '../project/photobook-project-store';
import { OverviewNotAllImagesInBookWarning } from './not-all-images-in-book-warning';
import { OverviewContent } from './overview-content';

const photobookOverview: OverviewKind = {
  historyKey: PHOTOBOOK_HISTORY_KEY,
  previewLabel: 'PREVIEW.LABEL',
  helpId: 'photobook-overview',
  bleedHelp: {
    key: UserSupportFlags.PHOTOBOOK_OVERVIEW_USER_SUPPORT_BLEED,
    type: 'BLEED',
    finishType: 'EXPLICIT',
    screenSize: 'ALL',
    descriptionKey: 'BLEED.DESCRIPTION',
    infoDescriptionKey: 'BLEED.MORE.DESCRIPTION',
    labelDescriptionKey: 'MANUAL_MODE.BLEED_INFO',
    bleedImageResource: 'ftus-border-bleed-photobook',
  },
  organizeHelp: {
    key: UserSupportFlags.PHOTOBOOK_OVERVIEW_USER_SUPPORT_SHOWN,
    type: 'GENERIC_MANUAL_MODE',
    finishType: 'EXPLICIT',
    screenSize: 'ALL',
    descriptionKey: 'STRUCTURE.FTUS.DESCRIPTION',
  },
};

/** The home of a book: all its pages, and the ways to change it. */
@Component({
  selector: 'lv-photobook-overview',
  imports: [
    DesktopWebSidebar,
    OverviewContent,
    OverviewNotAllImagesInBookWarning,
    ProjectOverview,
    RememberScroll,
  ],
  template: `
    <lv-project-overview
      [isReady]="virtualScrollReady()"
      (pageSelected)="content().scrollTo($event)"
    >
      @if (isDesktop()) {
        <lv-desktop-web-sidebar
          overview-sidebar
          [sidebarMode]="sidebarMode"
          (switchToManualMode)="manualModeSwitch.switchToManualMode()"
        />
      }
      <lv-overview-content
        overview-pages
        [lvRememberScroll]="scrollId"
        [preventInitialScroll]="pageToReturnTo > 0"
        (ready)="start()"
      />
      <lv-overview-not-all-images-in-book-warning overview-notice />
    </lv-project-overview>
  `,
  providers: [{ provide: OVERVIEW_KIND, useValue: photobookOverview }],
})
export class Overview {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  protected readonly content = viewChild.required(OverviewContent);

  protected readonly manualModeSwitch = inject(ManualModeSwitch);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly virtualScrollReady = signal(false);
  protected readonly sidebarMode = SidebarMode.PHOTOBOOK_OVERVIEW;
  protected readonly scrollId = `photobook-overview-content-${this.projectQuery.project()?.id}`;
  protected readonly pageToReturnTo = this.projectQuery.getValue().pageToReturnTo;

  constructor() {
    // Back from a screen that was opened from nowhere in particular, the list stays as it was.
    inject(PhotobookProjectPersistor).setPageToReturnTo(0);
  }

  protected start(): void {
    this.virtualScrollReady.set(true);
    if (this.pageToReturnTo > 0) this.content().scrollTo(this.pageToReturnTo);
  }
}
