import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { listToMapById } from '@/core/util/collections';
import type { LoadedPhoto } from '@/model/project/photo';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { NewProjectAction } from '@/photos/choosing/new-project/new-project-action';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { AnalysisActions, AnalysisQuery } from '../run/analysis-store';
import { NativeImageAnalysisService } from '../run/image-analysis-service';

/** From the selected photos to their project, or back to the selection. */
@Injectable()
export class AnalysisRoad {
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly failureNotice = inject(FailureNotice);
  private readonly analysisQuery = inject(AnalysisQuery);
  private readonly analysisActions = inject(AnalysisActions);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly newProjectAction = inject(NewProjectAction);
  private readonly projectCreatorService = inject(ProjectCreatorService);
  private readonly nativeImageAnalysisService = inject(NativeImageAnalysisService);
  private readonly creating = signal(false);
  private readonly departure = new AbortController();

  readonly isCreatingProject = this.creating.asReadonly();

  constructor() {
    this.destroyRef.onDestroy(() => {
      this.departure.abort();
      this.analysisActions.reset();
    });
    const { signal } = this.departure;
    // Only memory holds photos and design until there is a project, so the browser asks first.
    addEventListener('beforeunload', (event) => event.preventDefault(), { signal });
  }

  /** A failure leads back to the photos, which are still selected. */
  async analyze(): Promise<void> {
    const product = this.selectedProductQuery.requireSelectedProduct();
    void this.failureNotice.watch(() =>
      this.projectCreatorService.initializeAnalysisDesignSettings(product),
    );
    await this.failureNotice.watch(() =>
      this.nativeImageAnalysisService.analyzeImages(this.imageSelectionQuery.selectedPhotos()),
    );
    if (!this.analysisQuery.isFinished() && !this.destroyRef.destroyed) await this.goBack();
  }

  /** The customer may ask for it just when it opens by itself: one project comes of it. */
  async openProject(): Promise<void> {
    if (this.creating() || !this.analysisQuery.isFinished()) return;
    this.creating.set(true);
    const { sortBy, sortOrder } = this.imageSelectionQuery.getValue();
    const resources = this.analyzedPhotosAsChosen();
    const { signal } = this.departure;
    const photos = { resources, withAi: true, sortBy, sortOrder, signal };
    await this.failureNotice.watch(async () => {
      try {
        await this.newProjectAction.openProject(photos);
      } catch (failure) {
        if (!signal.aborted) throw failure;
      }
    });
    this.creating.set(false);
  }

  /** What was designed meanwhile stays for the next try. A project on its way may never come. */
  async goBack(): Promise<void> {
    await this.router.navigate([RouteNames.LoadImages], { queryParams: { keepSelectedTab: true } });
  }

  /** Photos of the same second would else stand in the book as their analyses happened to end. */
  private analyzedPhotosAsChosen(): readonly LoadedPhoto[] {
    const analyzed = listToMapById(this.analysisQuery.analyzedPhotos());
    return this.imageSelectionQuery.selectedPhotoIds().flatMap((id) => analyzed.get(id) ?? []);
  }
}
