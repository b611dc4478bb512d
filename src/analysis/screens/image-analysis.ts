import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  computed,
  effect,
  inject,
  InjectionToken,
  signal,
  type Type,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { sleep } from '@/core/async/timing';
import { CacheDomain } from '@/core/cache-domains';
import { DeviceBackService } from '@/core/dom/device-back';
import { CacheApi } from '@/core/platform-services/cache-api';
import { RouteNames } from '@/core/routes';
import { UserSupportFlags, UserSupportPage } from '@/core/user-support';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { PageStickySections, WithSidebarLayout } from '@/ui/controls/layouts/page-layouts';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { OverviewBottomNavigation } from '@/ui/navigation/overview-bottom-navigation';
import { PortalService } from '@/ui/portal/portal-service';
import { AnalysisQuery } from '../run/analysis-store';
import { AnalysisBackground } from './analysis-background';
import { analysisKindOf } from './analysis-kind';
import { AnalysisProgressComponent } from './analysis-progress';
import { AnalysisRoad } from './analysis-road';
import { CancelImageAnalysisDialogComponent } from './cancel-analysis-dialog';
import { NativeImageAnalysisUserSupportComponent } from './user-support';

/** The side column of large displays, which belongs to an area above this one. */
export const ANALYSIS_SIDEBAR = new InjectionToken<Type<unknown>>('ANALYSIS_SIDEBAR');

/** So long the customer can enjoy that it is done. */
const OPENS_AFTER = 3000;

/** Shows how far the analysis has come, and opens the project in the end. */
@Component({
  selector: 'lv-native-image-analysis',
  imports: [
    AnalysisBackground,
    AnalysisProgressComponent,
    ButtonPrimary,
    NativeImageAnalysisUserSupportComponent,
    Navbar,
    NgComponentOutlet,
    OverviewBottomNavigation,
    PageStickySections,
    TranslatePipe,
    WithSidebarLayout,
  ],
  templateUrl: './image-analysis.html',
  styleUrl: './image-analysis.css',
})
export class NativeImageAnalysisComponent {
  private readonly road = inject(AnalysisRoad);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly cacheApi = inject(CacheApi);
  private readonly portalService = inject(PortalService);
  private readonly isAsking = signal(false);
  private readonly needsHelp = signal(false);

  protected readonly kind = analysisKindOf(inject(SelectedProductQuery).requireSelectedProduct());
  protected readonly isFinished = inject(AnalysisQuery).isFinished;
  protected readonly isCreatingProject = this.road.isCreatingProject;
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly navbarMode = computed(() =>
    this.isFinished() ? NavbarMode.MENU : NavbarMode.CANCEL,
  );

  protected readonly sidebar = inject(ANALYSIS_SIDEBAR);
  protected readonly sidebarInputs = computed(() => {
    const { design } = this.kind;
    return { sidebarMode: this.isFinished() ? design?.finishedSidebarMode : design?.sidebarMode };
  });

  protected readonly helpPage = signal<UserSupportPage | undefined>(
    this.route.snapshot.queryParams['userSupportPage'],
  );
  protected readonly isHelpShown = computed(
    () => this.needsHelp() && this.helpPage() !== UserSupportPage.CLOSE_VALUE && !this.isFinished(),
  );
  protected readonly isDesignDisabled = computed(
    () =>
      this.isFinished() ||
      (this.isHelpShown() && this.helpPage() !== UserSupportPage.BOOK_DESIGN_INFORMATION),
  );

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() =>
      this.isFinished() ? this.goBack() : this.cancel(),
    );
    if (this.isFinished()) void this.openProject();
    else this.openProjectWhenFinished();
    void this.offerHelp();
  }

  protected openProject(): Promise<void> {
    return this.road.openProject();
  }

  protected goBack(): Promise<void> {
    return this.road.goBack();
  }

  protected async cancel(): Promise<void> {
    this.isAsking.set(true);
    const answer = await this.portalService.openDialog(CancelImageAnalysisDialogComponent);
    if (answer === DialogResult.Confirm) await this.goBack();
    this.isAsking.set(false);
  }

  protected async openDesignSettings(): Promise<void> {
    const { design } = this.kind;
    if (!design) return;
    await this.router.navigate([RouteNames.DesignSettings, design.route], {
      relativeTo: this.route,
    });
  }

  private openProjectWhenFinished(): void {
    effect((onCleanup) => {
      if (!this.isFinished() || this.isAsking()) return;
      const pause = sleep(OPENS_AFTER);
      void pause.then(() => this.openProject());
      onCleanup(() => pause.cancel());
    });
  }

  private async offerHelp(): Promise<void> {
    const key = UserSupportFlags.IMAGE_ANALYSIS_USER_SUPPORT_SHOWN;
    this.needsHelp.set(!(await this.cacheApi.getValue(CacheDomain.APP_INFO, key)));
  }
}
