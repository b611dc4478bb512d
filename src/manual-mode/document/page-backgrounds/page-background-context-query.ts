import { inject, Injectable } from '@angular/core';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeFeatureDataQuery } from '../features';
import { ManualModeQuery } from '../query';
import { takesBackgrounds } from './background-sides';
import { BackgroundSizesQuery } from './background-sizes-query';
import type { FittingContext } from './fit-page-backgrounds';
import { type PageBackgroundData, pageBackgroundNodes } from './page-backgrounds';

/** Loads what has to be known before pages get other backgrounds. */
@Injectable({ providedIn: 'root' })
export class PageBackgroundContextQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly sizesQuery = inject(BackgroundSizesQuery);
  private readonly toastService = inject(ToastService);

  /** For these backgrounds and for those that the pages have now, which may be fitted anew. */
  async contextFor(
    wanted: readonly PageBackgroundData[],
    pageIds: readonly string[],
  ): Promise<FittingContext> {
    const nodes = pageIds.flatMap((id) => pageBackgroundNodes(this.query.nodes(), id));
    const pageRotation = this.featureDataQuery.rotatePageFeature().rotation;
    const sizes = await this.sizesQuery.sizesOf([...wanted, ...nodes.map(({ custom }) => custom)]);
    return { pageRotation, sizes };
  }

  /** Answers nothing where the page does not take them, and says so. */
  async contextForAllowed(
    wanted: readonly PageBackgroundData[],
    pageId: string,
  ): Promise<FittingContext | undefined> {
    const page = pageAndAreaOf(this.query.nodes(), pageId);
    if (!page || wanted.length === 0) return undefined;
    if (takesBackgrounds(page, wanted)) return this.contextFor(wanted, [pageId]);
    this.toastService.translateAndDisplayMessage('MANUAL_MODE.TOAST.COPY_BACKGROUND_NOT_ALLOWED');
    return undefined;
  }
}
