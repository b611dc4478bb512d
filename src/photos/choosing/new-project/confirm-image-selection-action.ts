import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { transaction } from '@/core/state/transaction';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { photosWithTheirErrors } from '@/model/project/photo';
import { sortResources } from '@/products/creation/sort-resources';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ImageSelectionPersistor, ImageSelectionQuery } from '../image-selection-store';
import {
  type ChosenPhotos,
  PostImageSelectionConfigurationFinalizers,
} from '../post-image-selection-finalizer';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';
import { navigateWhileAwaited } from './navigate-while-awaited';
import { NewProjectAction } from './new-project-action';

/** Leads from the chosen photos to their project, or first to their analysis. */
@Injectable({ providedIn: 'root' })
export class ConfirmImageSelectionAction {
  private readonly router = inject(Router);
  private readonly locale = inject(appLocale);
  private readonly newProjectAction = inject(NewProjectAction);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly imageSelectionPersistor = inject(ImageSelectionPersistor);
  private readonly finalizers =
    inject(PostImageSelectionConfigurationFinalizers, { optional: true }) ?? [];

  async confirm(event: ImageLoadConfirmEvent, signal?: AbortSignal): Promise<void> {
    const chosen = await this.finalize(this.photosOf(event), event.withAi, signal);
    signal?.throwIfAborted();
    if (!chosen) return;
    transaction(() => this.store(event, chosen));
    if (event.withAi) {
      await navigateWhileAwaited(this.router, [RouteNames.ImageAnalysis], signal);
      return;
    }
    const { sortBy, sortOrder } = event.type === 'new' ? event : {};
    const resources = this.imageSelectionQuery.selectedPhotos();
    await this.newProjectAction.openProject({
      resources,
      withAi: false,
      sortBy,
      sortOrder,
      signal,
    });
  }

  private photosOf(event: ImageLoadConfirmEvent): ChosenPhotos {
    if (event.type === 'new') return this.sort(event);
    const ids = new Set(event.ids);
    const { photos, errorsIncludingDeselectedPhotos } = this.imageSelectionQuery;
    return photosWithTheirErrors(
      photos().filter(({ id }) => ids.has(id)),
      errorsIncludingDeselectedPhotos(),
    );
  }

  private sort({
    resources,
    sortBy,
    sortOrder,
  }: Extract<ImageLoadConfirmEvent, { type: 'new' }>): ChosenPhotos {
    if (!sortBy || !sortOrder) return resources;
    const language = pageLanguageOf(this.locale());
    return { ...resources, photos: sortResources(resources.photos, sortBy, sortOrder, language) };
  }

  /** Answers nothing when the customer would rather stay with the choice. */
  private async finalize(
    photos: ChosenPhotos,
    withAi: boolean,
    signal?: AbortSignal,
  ): Promise<ChosenPhotos | undefined> {
    const product = this.selectedProductQuery.selectedProduct();
    if (!product) return undefined;
    let current = photos;
    for (const finalizer of this.finalizers) {
      if (!finalizer.supportsProduct(product)) continue;
      const outcome = (await finalizer.postImageSelection(current, withAi, signal)).unwrap();
      if (outcome.type === 'cancel') return undefined;
      current = outcome.value;
    }
    return current;
  }

  private store(event: ImageLoadConfirmEvent, chosen: ChosenPhotos): void {
    if (event.type === 'new') {
      this.imageSelectionPersistor.setChosenPhotos(chosen);
      this.imageSelectionPersistor.setSortConfig(event.sortBy, event.sortOrder);
    } else {
      // A photo that was given to several months comes back with copies.
      this.imageSelectionPersistor.addChosenPhotos(chosen);
    }
    this.imageSelectionPersistor.setSelectedPhotos(chosen.photos.map(({ id }) => id));
  }
}
