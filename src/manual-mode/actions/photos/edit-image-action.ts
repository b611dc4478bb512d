import { computed, inject, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { frameAspectRatio, photoInFrame, withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { borderWidthOf, ImagePlacement } from '@/model/image-placement';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ImageEditorResult } from '@/photos/editor/image-editor';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
} from '../../document/features';
import { isSameSize, shapeInPlace } from '../../document/shape-in-place';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { UserActionRunner } from '../user-action-runner';
import { SelectedPhotoQuery } from './selected-photo-query';

/** Lets the customer crop, turn and colour the selected photo. */
@Injectable({ providedIn: 'root' })
@NamedLogger('EditImageAction')
export class EditImageAction extends EditingAction {
  private readonly selectedPhotoQuery = inject(SelectedPhotoQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly pngCorrectionAllowed = inject(ManualModeFeatureAvailableQuery)
    .isPngImageCorrectionFeatureActive;

  protected readonly analyticsEvent = AnalyticsEvent.EDIT_IMAGE;
  readonly canExecute = computed(() => this.selectedPhotoQuery.node() !== undefined);
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(): Promise<void> {
    const [node, stored] = [this.selectedPhotoQuery.node(), this.selectedPhotoQuery.storedPhoto()];
    if (!node || !stored) return;
    const result = await this.runner.withoutLoadingSpinner(() => this.askCustomer(node, stored));
    if (!result) return;
    const { shapesInPlaces } = this.query.metadata().featureData;
    const { place } = shapeInPlace(node.common.position, shapesInPlaces?.[node.id]);
    const after = edited(node, stored, result, place);
    this.history.step(() => {
      this.persistor.updateNodes([after]);
      if (isSameSize(after.common.position, node.common.position)) return;
      this.featureDataPersistor.setShapeInPlace(node.id, { size: after.common.position, place });
    });
  }

  private async askCustomer(
    node: PhotoNode,
    stored: StoredPhoto,
  ): Promise<ImageEditorResult | undefined> {
    const { ImageEditorComponent, ImageEditorMode } = await waitCovered(
      this.portalService,
      () => import('@/photos/editor/image-editor'),
      { canBeLeft: true },
    );
    const { common, custom } = node;
    const { scalable } = common.modificationFlags;
    return this.portalService.openDialog(ImageEditorComponent, {
      resource: photoResourceMapper.backendToAutomaticMode(stored, this.query.projectId()),
      placement: new ImagePlacement({
        imageTransformation: photoInFrame(node, stored).editor.matrix,
        frameAspectRatio: frameAspectRatio(common.position, custom.borderStyle),
        frameRotation: common.rotation,
        border: custom.borderStyle,
      }),
      filters: custom.projectPageResource.imageStyle.filters,
      mode: scalable ? ImageEditorMode.ALL_CROPS : ImageEditorMode.FIXED_FRAME,
      pngCorrectionAllowed: this.pngCorrectionAllowed(),
    });
  }
}

function edited(
  node: PhotoNode,
  stored: StoredPhoto,
  { imagePlacement, filters }: ImageEditorResult,
  place: Size,
): PhotoNode {
  const { photo } = photoInFrame(node, stored);
  const { common, custom } = withPhoto(node, {
    imageTransform: imageTransformMapper.toBackend(photo, imagePlacement.imageTransformation),
    imageStyle: { ...node.custom.projectPageResource.imageStyle, filters },
  });
  if (!common.modificationFlags.scalable) return { ...node, custom };
  const border = borderWidthOf(custom.borderStyle);
  const size = largestIn(place, imagePlacement.frameAspectRatio, border);
  return { ...node, custom, common: { ...common, position: { ...common.position, ...size } } };
}

/** As large as the crop can be in its place, inside the border. */
function largestIn({ width, height }: Size, crop: AspectRatio, border: number): Size<MM> {
  const inner = crop.objectFitContain({ width: width - 2 * border, height: height - 2 * border });
  return { width: MM(inner.width + 2 * border), height: MM(inner.height + 2 * border) };
}
