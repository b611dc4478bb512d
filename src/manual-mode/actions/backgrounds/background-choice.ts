import { inject, Injectable } from '@angular/core';
import { isFramePhotoNode, isPhotoNode } from '@/canvas/document/node-kinds';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { IDENTITY_TRANSFORM } from '../../document/mapping/placement-mapping';
import type {
  PageBackgroundData,
  PageBackgroundNode,
} from '../../document/page-backgrounds/page-backgrounds';
import type { BackgroundSelectionItem } from '../../offered-designs/backgrounds';
import { newPhotoData } from '../photos/photo-nodes';
import { UserActionRunner } from '../user-action-runner';
import {
  ApplyColorPageBackgroundAction,
  ApplyImagePageBackgroundAction,
  ApplyPhotoPageBackgroundAction,
} from './apply-background-actions';

/** Something from a gallery, or a photo or background of the page. */
export type BackgroundSource = BackgroundSelectionItem | PageBackgroundNode;

/** Puts what customers choose behind the shown page. */
@Injectable({ providedIn: 'root' })
export class BackgroundChoice {
  private readonly runner = inject(UserActionRunner);
  private readonly applyColor = inject(ApplyColorPageBackgroundAction);
  private readonly applyImage = inject(ApplyImagePageBackgroundAction);
  private readonly applyPhoto = inject(ApplyPhotoPageBackgroundAction);

  async apply(
    chosen: BackgroundSource,
    position: PageOrHalf,
    source: AnalyticsEventSource,
  ): Promise<void> {
    if ('custom' in chosen && isPhotoNode(chosen)) {
      const args = { type: 'from-photo-node', photoNode: chosen, position } as const;
      return this.runner.run(this.applyPhoto, { source }, args);
    }
    const background = 'custom' in chosen ? chosen.custom : backgroundTileToResource(chosen);
    const { opacity } = background;
    switch (background.type) {
      case 'background-color-resource': {
        const { color } = background;
        return this.runner.run(this.applyColor, { source }, { color, position, opacity });
      }
      case 'background-image-resource': {
        const args = { backgroundBundleId: background.bundleId, position, opacity };
        return this.runner.run(this.applyImage, { source }, args);
      }
      case 'photo-resource': {
        const photoResourceId = background.projectPageResource.resourceId ?? '';
        const args = { type: 'from-photo-resource', photoResourceId, position } as const;
        return this.runner.run(this.applyPhoto, { source }, args);
      }
    }
  }
}

/** What lies behind one half of the shown page goes behind the same half of all others. */
export function backgroundForAllPages(
  chosen: BackgroundSource | undefined,
): readonly PageBackgroundData[] | undefined {
  if (!chosen) return undefined;
  if (!('custom' in chosen)) return [backgroundTileToResource(chosen)];
  if (!isFramePhotoNode(chosen)) return [chosen.custom];
  const photo = newPhotoData(chosen.custom.projectPageResource.resourceId);
  return [{ ...photo, position: 'Full' }];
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
