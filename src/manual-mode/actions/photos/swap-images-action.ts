import { inject, Injectable, signal } from '@angular/core';
import { isFilledPhotoNode, isPhotoNode } from '@/canvas/document/node-kinds';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModeSwapPersistor } from '../../view/swap';
import { EditingAction } from '../editing-action';
import { movePhotoIntoNode } from './photo-nodes';

export interface SwapImagesArgs {
  readonly sourceNodeId: string;
  /** May be an empty frame, into which the photo moves. */
  readonly targetNodeId: string;
}

/** Lets two photos change places, while their frames stay as they are. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SwapImagesAction')
export class SwapImagesAction extends EditingAction<SwapImagesArgs> {
  private readonly swapPersistor = inject(ManualModeSwapPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.SWAP_IMAGES;
  readonly canExecute = signal(true).asReadonly();

  protected override edit({ sourceNodeId, targetNodeId }: SwapImagesArgs): void {
    const source = this.query.nodes().get(sourceNodeId);
    const target = this.query.nodes().get(targetNodeId);
    if (!source || !isFilledPhotoNode(source) || !target || !isPhotoNode(target)) return;
    this.history.step(() => {
      this.persistor.updateNodes([
        movePhotoIntoNode(target, source),
        movePhotoIntoNode(source, target),
      ]);
      this.swapPersistor.clearSwapData();
    });
  }
}
