import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type NavigationExtras, Router } from '@angular/router';
import { AnalyticsEvent } from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { type RouteName, RouteNames, SECTION_QUERY_PARAM } from '@/core/routes';
import { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';

type Parameters = Readonly<Record<string, string | number>>;

/** Leads from an overview to the other screens of its project, which all products name alike. */
@Injectable()
export class OverviewNavigation {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly analyticsService = inject(AnalyticsService);

  async openPrintPreview(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.OPEN_PRINT_PREVIEW, {});
    await this.open(RouteNames.PrintPreview);
  }

  /** At the place that the parameters name. */
  async openStructureEditor(queryParams?: Parameters): Promise<void> {
    await this.open(RouteNames.StructureEditor, { queryParams });
  }

  async openDesignSettings(section?: string): Promise<void> {
    await this.open(RouteNames.DesignSettings, { queryParams: { [SECTION_QUERY_PARAM]: section } });
  }

  async openImageDetail(id: string): Promise<void> {
    const state = new ImageDetailNavigationState({ id, hideUnUsedImages: true });
    await this.open(RouteNames.ImageDetail, { state });
  }

  async openChangeFormat(): Promise<void> {
    await this.open(RouteNames.ChangeFormat);
  }

  private open(screen: RouteName, extras: NavigationExtras = {}): Promise<boolean> {
    return this.router.navigate([screen], { ...extras, relativeTo: this.route });
  }
}
