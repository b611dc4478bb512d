import { Component, contentChild, inject, signal, viewChild } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isDefined } from '@/core/values';
import { mostUrgentWarning, type ProjectWarning } from '@/model/project-warnings';
import { LibraryQuery } from '@/photos/library/library-query';
import { SAVE_PROJECT_REMINDER } from '@/products/features/feature-names';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PageStickySections, WithSidebarLayout } from '@/ui/controls/layouts/page-layouts';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { OverviewBottomNavigation } from '@/ui/navigation/overview-bottom-navigation';
import { RememberScroll } from '@/ui/scroll/remember-scroll';
import { AutomaticModeShoppingCartService } from '../contracts/automatic-mode-shopping-cart-service';
import { PagedProjectPersistor } from '../paged-projects/paged-project-store';
import { GenericBookProjectValidationQuery } from '../paged-projects/validation/generic-book-project-validation-query';
import { SaveReminderAction } from '../save-reminder/save-reminder-action';
import { OverviewWarningBar } from '../warnings/overview-warning-bar';
import { pageIndexOfWarning } from '../warnings/page-index-of-warning';
import { photoNameOf } from '../warnings/photo-name-of';
import { WarningList } from '../warnings/warning-list';
import type { WarningSelectionChange } from '../warnings/warning-navigation';
import { DesktopOverviewProductInfo } from './desktop-overview-product-info';
import { DesktopOverviewTopNavigation } from './desktop-overview-top-navigation';
import { ManualModeSwitch } from './manual-mode-switch';
import { MobileOverviewTopNavigation } from './mobile-overview-top-navigation';
import { OverviewActions } from './overview-actions';
import { OverviewContent } from './overview-content';
import { OverviewHelp } from './overview-help';
import { OverviewNavigation } from './overview-navigation';
import { OverviewPages } from './overview-pages';
import { GenericBookProjectPriceDetailsQuery } from './project-price-details-query';

/**
 * The home of an automatic book or calendar. Its content brings the pages with `lvOverviewPages`, on
 * large displays an `overview-sidebar`, and if need be an `overview-notice`.
 */
@Component({
  selector: 'lv-project-overview',
  imports: [
    DesktopOverviewProductInfo,
    DesktopOverviewTopNavigation,
    LoadingScreen,
    MobileOverviewTopNavigation,
    OverviewBottomNavigation,
    OverviewContent,
    OverviewWarningBar,
    PageStickySections,
    ProductInfoComponent,
    RememberScroll,
    TakesLostFocus,
    WithSidebarLayout,
  ],
  templateUrl: './project-overview.html',
  styleUrl: './project-overview.css',
  providers: [
    GenericBookProjectPriceDetailsQuery,
    OverviewActions,
    OverviewHelp,
    OverviewNavigation,
  ],
})
@NamedLogger('ProjectOverview')
export class ProjectOverview {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly warningList = inject(WarningList);
  private readonly shoppingCart = inject(AutomaticModeShoppingCartService, { optional: true });

  private readonly content = viewChild.required(OverviewContent);

  protected readonly pages = contentChild.required(OverviewPages);
  protected readonly actions = inject(OverviewActions);
  protected readonly navigation = inject(OverviewNavigation);
  protected readonly help = inject(OverviewHelp);
  protected readonly manualModeSwitch = inject(ManualModeSwitch);
  protected readonly productInfo = inject(GenericBookProjectPriceDetailsQuery).productInfo;
  protected readonly projectValidationWarnings = inject(GenericBookProjectValidationQuery)
    .projectValidationWarnings;
  protected readonly selectedWarning = signal<ProjectWarning | undefined>(undefined);
  protected readonly hasCart = this.shoppingCart !== null;
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly isReady = signal(false);
  protected readonly scrollId = `photobook-overview-content-${this.actions.project()?.id}`;
  protected readonly pageToReturnTo = inject(PagedProjectPersistor).takePageToReturnTo();

  constructor() {
    inject(Logger).info(this, 'showing overview');
    // A project's home has no way back; leaving it is a decision.
    inject(DeviceBackService).registerScreenCallback(() => undefined);
    const { allowedFeatures } = this.selectedProductQuery.getSelectedProduct();
    if (allowedFeatures.includes(SAVE_PROJECT_REMINDER)) {
      void this.saveReminderAction.initScheduler(() => void this.actions.handleDefaultSave());
    }
  }

  /** The page, and the photo if it is about one. */
  protected readonly placeOf = (warning: ProjectWarning): string => {
    const project = this.actions.project();
    const index = project && pageIndexOfWarning(project, warning);
    const { lvOverviewPagesOf, lvOverviewPagesNameOf } = this.pages();
    const page = lvOverviewPagesOf()[index ?? -1];
    const photo = photoNameOf(warning, this.libraryQuery.imagesMap());
    return [page && lvOverviewPagesNameOf()(page), photo].filter(isDefined).join(', ');
  };

  protected start(): void {
    this.isReady.set(true);
    if (this.pageToReturnTo > 0) this.content().scrollTo(this.pageToReturnTo);
  }

  /** The customer has not asked for the warning that takes the place of a settled one. */
  protected select({ warning, userInput }: WarningSelectionChange): void {
    if (warning && userInput) this.scrollToError(warning, false);
    else this.selectedWarning.set(warning);
  }

  protected scrollToError(warning: ProjectWarning, takesFocus = true): void {
    this.selectedWarning.set(warning);
    const project = this.actions.project();
    const index = project && pageIndexOfWarning(project, warning);
    if (index !== undefined) this.content().scrollTo(index, takesFocus);
  }

  protected async openShoppingCart(): Promise<void> {
    const project = this.actions.project();
    if (!project || !(await this.shoppingCart?.gotoUploadWithValidation(project))) return;
    const warning = mostUrgentWarning(this.projectValidationWarnings());
    // On large displays the list of all warnings may have opened, and has the focus.
    const hasList = this.isDesktop() && this.warningList.isOpen();
    if (warning) this.scrollToError(warning, !hasList);
  }
}
