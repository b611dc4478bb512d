import { inject } from '@angular/core';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  Router,
} from '@angular/router';
import { filter, take } from 'rxjs';
import { AnalyticsEvent } from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { RouteName } from '@/core/routes';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import type { ProjectCreator, ProjectRequest } from '@/products/creation/project-creator';
import type { PagedProjectLayoutActions } from './paged-project-layout-actions';
import type { PagedProject } from './paged-project-query';

/** Makes a book or calendar of the chosen photos. The open project gives way only to a finished one. */
export abstract class PagedProjectCreator<Project extends PagedProject> implements ProjectCreator {
  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  constructor(
    private readonly route: RouteName,
    private readonly layoutActions: PagedProjectLayoutActions<Project>,
  ) {}

  abstract initializeAnalysisDesignSettings(): void;
  /** Laid out already. */
  protected abstract projectOf(request: ProjectRequest): Promise<Project>;
  protected abstract reloadEditedDesign(): void;

  async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const { product } = request;
    const parameters = { product: product.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CREATE_PROJECT, parameters);
    const project = await this.projectOf(request);
    request.signal?.throwIfAborted();
    const bringBack = transaction(() => {
      const bringBack = resetProjectState();
      this.layoutActions.setProject(project, product);
      this.runtimeImageErrorPersistor.addImageErrors(
        this.imageSelectionQuery.selectedPhotoErrors(),
      );
      this.reloadEditedDesign();
      return bringBack;
    });
    this.ifNotReached(bringBack);
    return [this.route];
  }

  /** Else the next try would begin without what was designed during the analysis. */
  private ifNotReached(bringBack: () => void): void {
    this.router.events.pipe(filter(isArrival), take(1)).subscribe(() => {
      if (!this.router.url.startsWith(`/${this.route}`)) bringBack();
    });
  }
}

/** Whoever is led elsewhere meanwhile arrives there. */
function isArrival(event: unknown): boolean {
  if (event instanceof NavigationCancel) return event.code === NavigationCancellationCode.Aborted;
  return event instanceof NavigationEnd || event instanceof NavigationError;
}
