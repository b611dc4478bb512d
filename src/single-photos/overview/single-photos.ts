import { Component, inject, signal } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isPlacedResourceWarning } from '@/model/project-warnings';
import { gridSizeEnum } from '@/photos/tiles/grid-sizes';
import { SAVE_PROJECT_REMINDER } from '@/products/features/feature-names';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { SaveReminderAction } from '@/projects/save-reminder/save-reminder-action';
import { OverviewWarningBar } from '@/projects/warnings/overview-warning-bar';
import type { WarningSelectionChange } from '@/projects/warnings/warning-navigation';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { DesktopSinglePhotosToolbar } from './desktop-single-photos-toolbar';
import { MobileSinglePhotosBottomNavigation } from './mobile-single-photos-bottom-navigation';
import { MobileSinglePhotosToolbar } from './mobile-single-photos-toolbar';
import { MyPhotosList } from './my-photos-list';
import { PhotoListSettings } from './photo-list-settings';
import type { GridSize } from './photo-tile';
import { PrintEditing } from './print-editing';
import { PrintOrdering } from './print-ordering';
import { PrintSaving } from './print-saving';
import { SinglePhotosBottomInfo } from './single-photos-bottom-info';

/** The home of an order of prints. */
@Component({
  selector: 'lv-single-photos',
  imports: [
    DesktopSinglePhotosToolbar,
    LoadingScreen,
    MobileSinglePhotosBottomNavigation,
    MobileSinglePhotosToolbar,
    MyPhotosList,
    OverviewWarningBar,
    PageStickySections,
    PhotoListSettings,
    SinglePhotosBottomInfo,
    TakesLostFocus,
  ],
  template: `
    <lv-page-sticky-sections>
      <header lv-page-sticky-header>
        @if (isDesktop()) {
          <lv-desktop-single-photos-toolbar />
        } @else {
          <lv-mobile-single-photos-toolbar />
        }
        <lv-photo-list-settings [(gridSize)]="gridSize" />
      </header>
      <lv-my-photos-list
        role="main"
        lv-page-content
        lvTakesLostFocus
        [gridSize]="gridSize()"
        [photos]="libraryQuery.filteredPhotos()"
      />
      <footer lv-page-sticky-footer>
        @if (isDesktop()) {
          <lv-single-photos-bottom-info />
        } @else {
          <lv-overview-warning-bar
            [warnings]="warnings()"
            [selected]="selectedWarning()"
            [placeOf]="validationQuery.photoNameOf"
            (selectedChange)="selectWarning($event)"
          />
          <lv-mobile-single-photos-bottom-navigation
            (isLoading)="isLoading.set($event)"
            (order)="order()"
          />
        }
      </footer>
    </lv-page-sticky-sections>
    <lv-loading-screen [isLoading]="isLoading()" />
  `,
  styles: `
    :host {
      display: block;
      height: 100dvh;
      background: var(--color-paper);
    }
  `,
})
@NamedLogger('SinglePhotosComponent')
export class SinglePhotosComponent {
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly ordering = inject(PrintOrdering);
  protected readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly validationQuery = inject(SinglePhotoValidationQuery);
  protected readonly warnings = this.validationQuery.validationErrors;

  protected readonly gridSize = signal<GridSize>(gridSizeEnum.BIG);
  protected readonly isLoading = signal(false);
  protected readonly selectedWarning = signal<WarningSelectionChange['warning']>(undefined);

  constructor() {
    inject(Logger).info(this, 'showing single photos');
    // A project's home has no way back; leaving it is a decision.
    inject(DeviceBackService).registerScreenCallback(() => undefined);
    void inject(PrintEditing).loadAhead();
    const saving = inject(PrintSaving);
    const saveReminderAction = inject(SaveReminderAction);
    const { allowedFeatures } = inject(SelectedProductQuery).getSelectedProduct();
    if (allowedFeatures.includes(SAVE_PROJECT_REMINDER)) {
      void saveReminderAction.initScheduler(() => void saving.handleDefaultSave());
    }
  }

  protected async order(): Promise<void> {
    const warning = await this.ordering.openShoppingCart();
    if (warning) this.selectWarning({ warning, userInput: true });
  }

  /** Only a customer who steps through the warnings wants to be led to their photos. */
  protected selectWarning({ warning, userInput }: WarningSelectionChange): void {
    this.selectedWarning.set(warning);
    const isWanted = userInput && warning && isPlacedResourceWarning(warning);
    this.libraryActions.setActiveWarningPhotoId(isWanted ? warning.placeableResourceId : undefined);
  }
}
