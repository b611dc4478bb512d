import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

export interface PreviewImage {
  readonly data: Uint8Array<ArrayBuffer>;
  readonly mimeType: string;
}

/** Draws the picture that stands for a project in the shop's cart. */
export interface ShoppingCartPreviewHandler {
  getPreviewImage(project: ProjectModel): Promise<PreviewImage | undefined>;
}

/** The first picture counts. */
export const SHOPPING_CART_PREVIEW_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, ShoppingCartPreviewHandler>[]
>('SHOPPING_CART_PREVIEW_HANDLER');
