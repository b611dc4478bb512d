import { inject, Injectable } from '@angular/core';
import type { PageSide } from '@/canvas/document/page-nodes';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { ApplyToAllPageBackgroundAction } from '../../actions/backgrounds/all-pages-background-actions';
import {
  ApplyColorPageBackgroundAction,
  ApplyImagePageBackgroundAction,
  ApplyPhotoPageBackgroundAction,
} from '../../actions/backgrounds/apply-background-actions';
import { newPhotoData } from '../../actions/photos/photo-nodes';
import { UserActionRunner } from '../../actions/user-action-runner';
import { IDENTITY_TRANSFORM } from '../../model/mapping/placement-mapping';
import type { BackgroundSelectionItem } from '../../model/page-backgrounds/manual-mode-background-gallery-query';
import type { PageBackgroundData } from '../../model/page-backgrounds/page-backgrounds';

/** Puts what customers choose in a gallery behind their pages. */
@Injectable({ providedIn: 'root' })
export class BackgroundChoice {
  private readonly runner = inject(UserActionRunner);
  private readonly applyColor = inject(ApplyColorPageBackgroundAction);
  private readonly applyImage = inject(ApplyImagePageBackgroundAction);
  private readonly applyPhoto = inject(ApplyPhotoPageBackgroundAction);
  private readonly applyToAllPages = inject(ApplyToAllPageBackgroundAction);

  async apply(
    item: BackgroundSelectionItem,
    position: PageSide,
    source: AnalyticsEventSource,
  ): Promise<void> {
    switch (item.type) {
      case 'background-color': {
        const { color } = item;
        return this.runner.run(this.applyColor, { source }, { color, position, opacity: 1 });
      }
      case 'background-bundle': {
        const backgroundBundleId = item.bundle.bundleId;
        const args = { backgroundBundleId, position, opacity: 1 };
        return this.runner.run(this.applyImage, { source }, args);
      }
      case 'background-user-photo': {
        const photoResourceId = item.photo.id;
        const args = { type: 'from-photo-resource', photoResourceId, position } as const;
        return this.runner.run(this.applyPhoto, { source }, args);
      }
    }
  }

  applyToAll(item: BackgroundSelectionItem, source: AnalyticsEventSource): Promise<void> {
    return this.runner.run(this.applyToAllPages, { source }, [backgroundTileToResource(item)]);
  }
}

export function backgroundTileToResource(item: BackgroundSelectionItem): PageBackgroundData {
  const place = { position: 'Full', opacity: 1 } as const;
  switch (item.type) {
    case 'background-color':
      return { type: 'background-color-resource', color: item.color, ...place };
    case 'background-bundle': {
      const { bundleId } = item.bundle;
      const transformation = IDENTITY_TRANSFORM;
      return { type: 'background-image-resource', bundleId, transformation, ...place };
    }
    case 'background-user-photo':
      return { ...newPhotoData(item.photo.id), ...place };
  }
}
