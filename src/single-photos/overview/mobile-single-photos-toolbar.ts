import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconMoreVertical } from '@/ui/icons/common-icons';
import { IconSidebar } from '@/ui/icons/design-icons';
import { IconStringSortAscending } from '@/ui/icons/list-icons';
import { ActionMenu } from '@/ui/menus/action-menu';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';
import { ActionMenuElementCloudSaveAsAction, NavbarSaveAction } from '@/ui/navigation/save-actions';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { PortalService } from '@/ui/portal/portal-service';
import { Teleport } from '@/ui/toast/teleport';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { PhotoListSortDialog } from './photo-list-sort-dialog';
import { PrintSaving } from './print-saving';

@Component({
  selector: 'lv-mobile-single-photos-toolbar',
  imports: [
    ActionMenu,
    ActionMenuElementCloudSaveAsAction,
    IconMoreVertical,
    IconSidebar,
    IconStringSortAscending,
    NavbarActionV2,
    NavbarSaveAction,
    NavbarTitle,
    NavbarV2,
    Teleport,
    TranslatePipe,
  ],
  template: `
    <lv-navbar-v2>
      <ng-container lv-navbar-section-start>
        <lv-navbar-action-v2
          [aria-label]="'SIDEBAR.MENU' | translate"
          (dispatch)="sidebarPersistor.openSidebar()"
        >
          <icon-sidebar />
        </lv-navbar-action-v2>
        <lv-navbar-save-action
          [disabled]="!saving.hasUnsavedChanges()"
          [isCloudSave]="saving.defaultWillSaveAsCloudProject()"
          (clicked)="saving.handleDefaultSave()"
        />
      </ng-container>
      <lv-navbar-title lv-navbar-section-center>
        {{ 'SINGLE_PHOTOS_OVERVIEW.TITLE' | translate }}
      </lv-navbar-title>
      <ng-container lv-navbar-section-end>
        <lv-navbar-action-v2
          [aria-label]="'SINGLE_PHOTOS_SORT.TITLE' | translate"
          (dispatch)="openPhotoSort()"
        >
          <icon-string-sort-ascending />
        </lv-navbar-action-v2>
        @if (!saving.isCloudProject()) {
          <lv-navbar-action-v2
            [aria-label]="'ACTION_MENU.TITLE' | translate"
            (dispatch)="isActionMenuOpen.set(!isActionMenuOpen())"
          >
            <icon-more-vertical />
          </lv-navbar-action-v2>
        }
      </ng-container>
    </lv-navbar-v2>
    @if (isActionMenuOpen()) {
      <lv-action-menu *lvTeleport (closed)="isActionMenuOpen.set(false)">
        <lv-action-menu-element-cloud-save-as-action (clicked)="handleCloudSave()" />
      </lv-action-menu>
    }
  `,
})
export class MobileSinglePhotosToolbar {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly portalService = inject(PortalService);
  protected readonly saving = inject(PrintSaving);
  protected readonly sidebarPersistor = inject(SidebarPersistor);
  protected readonly isActionMenuOpen = signal(false);

  protected async handleCloudSave(): Promise<void> {
    await this.saving.handleCloudSave();
    this.isActionMenuOpen.set(false);
  }

  protected async openPhotoSort(): Promise<void> {
    const present = this.libraryQuery.sorting();
    const sorting = await this.portalService.openDialog(PhotoListSortDialog, present);
    if (sorting) this.libraryActions.setSorting(sorting);
  }
}
