import { Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserSupportFlags } from '@/core/user-support';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';
import { ManualModeSwitch } from '@/projects/overview/manual-mode-switch';
import { OVERVIEW_KIND, type OverviewKind } from '@/projects/overview/overview-kind';
import { OverviewPages } from '@/projects/overview/overview-pages';
import { ProjectOverview } from '@/projects/overview/project-overview';
import { PagedProjectPersistor } from '@/projects/paged-projects/paged-project-store';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { PhotobookHistory } from '../project/photobook-history';
import { PhotobookPagesQuery } from '../project/photobook-pages-query';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';
import { OverviewNotAllImagesInBookWarning } from './not-all-images-in-book-warning';
import { OverviewPageTitle } from './overview-page-title';
import { OverviewSectionMarker } from './overview-section-marker';

const photobookOverview: OverviewKind = {
  history: PhotobookHistory,
  previewLabel: 'PREVIEW.LABEL',
  previewIcon: 'book',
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
    selector: '[data-ftus-organize]',
  },
};

/** The home of a book: all its pages, and the ways to change it. */
@Component({
  selector: 'lv-photobook-overview',
  imports: [
    DesktopWebSidebar,
    OverviewNotAllImagesInBookWarning,
    OverviewPages,
    OverviewPageTitle,
    OverviewSectionMarker,
    ProjectOverview,
  ],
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
        <lv-overview-page-title
          [title]="page.title"
          [class.beside-marker]="page.sectionMarkers.left"
        />
        <lv-overview-section-marker [sectionMarkers]="page.sectionMarkers" [pageIndex]="index" />
      </ng-container>
      <lv-overview-not-all-images-in-book-warning overview-notice />
    </lv-project-overview>
  `,
  providers: [
    { provide: OVERVIEW_KIND, useValue: photobookOverview },
    { provide: PagedProjectPersistor, useExisting: PhotobookProjectPersistor },
  ],
})
export class Overview {
  private readonly translateService = inject(TranslateService);
  protected readonly manualModeSwitch = inject(ManualModeSwitch);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly sidebarMode = SidebarMode.PHOTOBOOK_OVERVIEW;
  protected readonly pages = inject(PhotobookPagesQuery).pages;

  protected readonly nameOf = ({ title }: OverviewPageLayout): string => {
    const sides = [
      [title.left, title.leftInnerPageNumber],
      [title.center, title.centerInnerPageNumber],
      [title.right, title.rightInnerPageNumber],
    ] as const;
    return sides
      .filter(([label]) => label)
      .map(([label, page_num]) =>
        String(this.translateService.instant(`PAGE_LABELS.${label}`, { page_num })),
      )
      .join(', ');
  };
}
