import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { areaChildren } from '@/canvas/document/page-nodes';
import { photoInFrame } from '@/canvas/document/photo-fit';
import type { Size } from '@/core/geometry/geometry';
import { hasSingleElement } from '@/core/util/arrays';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModePageQuery } from '../document/page-query';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { RotatePageAction } from './rotate-page-action';

/** A photo that reaches over so much of its page is meant to fill it. */
const FILLED = 0.95;

const ORIENTATION = 'MANUAL_MODE.CHANGE_ORIENTATION';

/** Asks whether to turn a page of which an upright photo fills the width, or the other way round. */
@Injectable({ providedIn: 'root' })
export class OfferTurnedPageAction implements UserAction {
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly rotatePageAction = inject(RotatePageAction);
  private readonly orientation = inject(ManualModeFeatureDataQuery).currentPageOrientation;

  readonly canExecute = computed(() => {
    const photo = this.rotatePageAction.canExecute() ? this.photoThatFillsPage() : undefined;
    return photo !== undefined && this.liesAcross(photo);
  });

  async __execute(event: ManualModeUserActionEvent): Promise<void> {
    if (!this.canExecute()) return;
    const [kept, turned] =
      this.orientation() === 'LANDSCAPE'
        ? (['LANDSCAPE', 'PORTRAIT'] as const)
        : (['PORTRAIT', 'LANDSCAPE'] as const);
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ConfirmDialogComponent, {
        title: this.textOf('MANUAL_MODE.TURN_PAGE_DIALOG.TITLE'),
        text: this.textOf(`MANUAL_MODE.TURN_PAGE_DIALOG.${turned}`),
        confirmLabel: this.textOf(`${ORIENTATION}.${turned}`),
        denyLabel: this.textOf(`${ORIENTATION}.${kept}`),
      }),
    );
    if (answer === ConfirmDialogResult.CONFIRMED) {
      await this.rotatePageAction.__execute(event, turned);
    }
  }

  private photoThatFillsPage(): PhotoNode | undefined {
    const { userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    const content = areaChildren(this.query.nodes(), area.id).filter(
      (node) => !isPageBackgroundNode(node),
    );
    if (!hasSingleElement(content) || !isFilledPhotoNode(content[0])) return undefined;
    const [photo] = content;
    return surfaceOf(photo.common.position) > FILLED * surfaceOf(area.common.position)
      ? photo
      : undefined;
  }

  private liesAcross(node: PhotoNode): boolean {
    const { resourceId = '' } = node.custom.projectPageResource;
    const stored = this.galleryQuery.allResourcesMap().get(resourceId);
    if (!stored) return false;
    const [photo, frame] = [photoInFrame(node, stored).photo.exif, node.common.position];
    return (photo.width - photo.height) * (frame.width - frame.height) < 0;
  }

  private textOf(key: string): string {
    return String(this.translateService.instant(key));
  }
}

function surfaceOf({ width, height }: Size): number {
  return width * height;
}
